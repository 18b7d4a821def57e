import QtQuick
import QtQuick3D
import Forms

// Sparks that fly apart in a ring of light, each time it is shown.
Node {
    id: flash
    property color baseColor: "white"
    property real progress

    NumberAnimation on progress { from: 0; to: 1; duration: 600; easing.type: Easing.OutCubic; running: flash.visible }
    Model {
        readonly property real size: 0.3 + flash.progress
        scale: Qt.vector3d(size, size, size)
        eulerRotation.z: 40 * flash.progress
        castsShadows: false
        receivesShadows: false
        geometry: Sculpture {
            SolidGroup {
                copies: 8; turn: "0,0,45"
                SolidLathe { position: "0,0.4,0"; outline: "0,0 0.05,0.15 0,0.5"; steps: 6 }
                SolidBox { size: "0.08,0.08,0.08"; radius: 0.04; steps: 1; position: "0.25,0.55,0.2" }
            }
        }
        materials: PrincipledMaterial {
            lighting: PrincipledMaterial.NoLighting
            baseColor: flash.baseColor
            opacity: Math.min(1, 2.5 * (1 - flash.progress))
        }
    }
}
