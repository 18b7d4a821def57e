import QtQuick
import QtQuick3D
import Forms

// Dust and crumbs that fly up where ground breaks.
Node {
    id: impact
    property real progress
    NumberAnimation on progress { from: 0; to: 1; duration: 900; easing.type: Easing.OutCubic; running: impact.visible }

    Model {
        readonly property real size: 0.3 + 1.1 * impact.progress
        scale: Qt.vector3d(size, size, size)
        y: 0.1 * impact.progress
        castsShadows: false
        receivesShadows: false
        geometry: Sculpture {
            SolidBox { copies: 8; turn: "0,45,0"; size: "0.13,0.1,0.13"; radius: 0.05; steps: 4; position: "0,0.02,0.22"; color: "#f2dfc0" }
        }
        materials: PrincipledMaterial { roughness: 1; opacity: 0.8 * (1 - impact.progress) }
    }
    Model {
        readonly property real size: 0.3 + 0.9 * impact.progress
        scale: Qt.vector3d(size, 1, size)
        y: 1.6 * impact.progress * (0.6 - impact.progress)
        visible: impact.progress < 0.99
        eulerRotation.y: 50 * impact.progress
        castsShadows: false
        geometry: Sculpture {
            SolidGroup {
                copies: 6; turn: "0,60,0"
                SolidBox { size: "0.045,0.035,0.04"; radius: 0.008; steps: 1; position: "0,0,0.2"; rotation: "20,30,0"; color: "#c98f5c" }
                SolidBox { size: "0.03,0.03,0.03"; radius: 0.006; steps: 1; position: "0.1,0.09,0.1"; rotation: "50,10,30"; color: "#e3b98a" }
            }
        }
        materials: Paint { gloss: 0 }
    }
}
