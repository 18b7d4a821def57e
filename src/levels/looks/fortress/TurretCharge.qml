import QtQuick
import QtQuick3D
import Forms

// The light that gathers before a barrel while it charges.
Node {
    id: light
    property real charge: 0
    property real flicker
    NumberAnimation on flicker { from: 0; to: 360; duration: 500; loops: Animation.Infinite; running: light.visible }

    Model {
        readonly property real size: 0.3 + 1.1 * light.charge
        scale: Qt.vector3d(size, size, size)
        castsShadows: false
        receivesShadows: false
        geometry: Sculpture { SolidBox { size: "0.09,0.09,0.09"; radius: 0.045; steps: 5; color: "#fff2c4" } }
        materials: PrincipledMaterial { lighting: PrincipledMaterial.NoLighting }
    }
    Model {
        readonly property real size: 0.5 + 0.9 * light.charge
        scale: Qt.vector3d(size, size, size)
        eulerRotation.z: light.flicker
        castsShadows: false
        receivesShadows: false
        geometry: Sculpture {
            SolidTube { copies: 3; turn: "0,0,120"; path: "0.05,0,0 0.08,0.03,0.02 0.075,0.07,0 0.11,0.1,0.01"; radius: 0.005; color: "#ff7a3d" }
        }
        materials: PrincipledMaterial { lighting: PrincipledMaterial.NoLighting }
    }
}
