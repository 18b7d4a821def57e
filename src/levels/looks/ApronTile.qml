import QtQuick
import QtQuick3D
import Forms

// Where the drone lands: a round pad with rings and four lamps that blink in turn.
Node {
    Model {
        geometry: Sculpture {
            SolidLathe { outline: "0.24,0 0.24,0.018 0.232,0.026 0,0.026"; steps: 56; color: "#2f6bf0" }
            SolidLathe { outline: "0.2,0.0262 0.2,0.0285 0.165,0.0285 0.165,0.0262"; steps: 56; color: "#ffffff" }
            SolidBox { copies: 2; step: "0.08,0,0"; size: "0.026,0.006,0.13"; radius: 0.003; steps: 1; position: "-0.04,0.0262,0"; color: "#ffffff" }
            SolidBox { size: "0.08,0.006,0.026"; radius: 0.003; steps: 1; position: "0,0.0262,0"; color: "#ffffff" }
        }
        materials: Paint { gloss: 0.5 }
    }
    Repeater3D {
        model: 2
        Model {
            id: lamps
            property real shine: 0
            SequentialAnimation on shine {
                loops: Animation.Infinite
                PauseAnimation { duration: index * 600 }
                NumberAnimation { from: 0; to: 1; duration: 200 }
                NumberAnimation { from: 1; to: 0; duration: 400 }
                PauseAnimation { duration: (1 - index) * 600 }
            }
            eulerRotation.y: 45 + 90 * index
            castsShadows: false
            geometry: Sculpture {
                SolidLathe { copies: 2; step: "0.56,0,0"; outline: "0.022,0 0.022,0.03 0.014,0.042 0,0.045"; steps: 16; position: "-0.28,0,0"; color: "#ffd24d" }
            }
            materials: Paint { gloss: 0.5; glow: Qt.rgba(0.9 * lamps.shine, 0.55 * lamps.shine, 0.1 * lamps.shine, 1) }
        }
    }
}
