import QtQuick
import QtQuick3D
import Forms

// A bomb that is about to go off.
Node {
    id: bomb
    property real pulse
    SequentialAnimation on pulse {
        running: bomb.visible
        loops: Animation.Infinite
        NumberAnimation { from: 0; to: 1; duration: 110 }
        NumberAnimation { from: 1; to: 0; duration: 110 }
    }

    Model {
        readonly property real size: 1 + 0.1 * bomb.pulse
        scale: Qt.vector3d(size, size, size)
        geometry: Sculpture {
            SolidBox { size: "0.28,0.28,0.28"; radius: 0.14; steps: 7; position: "0,0.15,0"; color: "#2b3040" }
            SolidLathe { outline: "0.045,0.27 0.045,0.31 0.03,0.31 0.03,0.29"; steps: 20; color: "#525b72" }
            SolidTube { path: "0,0.3,0 0.01,0.35,0 0.05,0.38,0.01 0.08,0.37,0.02"; radius: 0.01; color: "#e8d3a0" }
        }
        materials: Paint { gloss: 0.8; glow: Qt.rgba(0.7 * bomb.pulse, 0.05 * bomb.pulse, 0, 1) }
    }
    Model {
        readonly property real size: 0.7 + 0.7 * bomb.pulse
        position: Qt.vector3d(0.08, 0.37, -0.02)
        scale: Qt.vector3d(size, size, size)
        castsShadows: false
        receivesShadows: false
        geometry: Sculpture {
            SolidBox { copies: 4; turn: "0,0,45"; size: "0.1,0.012,0.012"; radius: 0.005; steps: 1; color: "#ffc23d" }
            SolidBox { size: "0.034,0.034,0.034"; radius: 0.017; steps: 3; color: "#fff5c8" }
        }
        materials: PrincipledMaterial { lighting: PrincipledMaterial.NoLighting }
    }
}
