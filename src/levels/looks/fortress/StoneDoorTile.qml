import QtQuick
import QtQuick3D
import Forms

// A gate of stone. Its sign shines when its flagstone has opened it.
Node {
    id: door
    property color emissionColor: "black"

    Model {
        geometry: Sculpture {
            SolidGroup {
                copies: 2; step: "0.42,0,0"; position: "-0.21,0,0"
                SolidBox { size: "0.12,0.06,0.2"; position: "0,0.03,0"; radius: 0.014; color: "#8592a8" }
                SolidBox { size: "0.09,0.24,0.15"; position: "0,0.17,0"; radius: 0.018; color: "#b4becd" }
                SolidBox { size: "0.094,0.24,0.154"; position: "0,0.4,0"; radius: 0.018; color: "#a7b2c4" }
                SolidBox { size: "0.02,0.3,0.16"; position: "0,0.3,0"; radius: 0.008; steps: 1; color: "#8592a8" }
            }
            SolidBox { size: "0.58,0.11,0.2"; position: "0,0.57,0"; radius: 0.025; color: "#b4becd" }
            SolidBox { size: "0.3,0.1,0.17"; position: "0,0.66,0"; radius: 0.03; color: "#a7b2c4" }
            SolidBox { size: "0.16,0.03,0.12"; position: "-0.18,0.635,0.01"; radius: 0.014; color: "#7fca74" }
            SolidBox { size: "0.13,0.025,0.1"; position: "0.2,0.634,-0.02"; radius: 0.012; color: "#7fca74" }
        }
        materials: Paint { gloss: 0.1 }
    }
    Model {  // lines of light inside of the gate
        castsShadows: false
        geometry: Sculpture {
            SolidBox { copies: 2; step: "0.328,0,0"; size: "0.01,0.42,0.03"; radius: 0.004; steps: 1; position: "-0.164,0.28,0"; color: "#3d7bff" }
            SolidBox { size: "0.32,0.01,0.03"; radius: 0.004; steps: 1; position: "0,0.514,0"; color: "#3d7bff" }
        }
        materials: Paint { gloss: 0.2; glow: Qt.rgba(0.2 * door.emissionColor.b, 0.6 * door.emissionColor.b, 0.6 * door.emissionColor.b, 1) }
    }
    Repeater3D {
        model: 2
        DoorRune { position: Qt.vector3d(0, 0.655, index ? 0.09 : -0.09); scale: Qt.vector3d(0.95, 0.95, 0.95); glow: door.emissionColor }
    }
}
