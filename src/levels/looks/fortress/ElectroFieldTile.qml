import QtQuick
import QtQuick3D
import Forms

// A plate with lightning that runs over it. It does nobody any harm.
Node {
    id: field
    property int flash
    Timer { interval: 90; repeat: true; running: field.visible; onTriggered: field.flash = (field.flash + 1 + 2 * Math.random()) % 6 }

    Model {
        geometry: Sculpture {
            SolidBox { size: "0.46,0.014,0.46"; position: "0,0.006,0"; radius: 0.006; color: "#33415c" }
            SolidBox { size: "0.4,0.016,0.4"; position: "0,0.007,0"; radius: 0.006; color: "#465a80" }
            SolidLathe { copies: 4; turn: "0,90,0"; outline: "0.03,0.012 0.03,0.03 0.018,0.05 0,0.054"; steps: 20; position: "0.19,0,0.19"; color: "#ffd24d" }
        }
        materials: Paint { gloss: 0.5 }
    }
    Repeater3D {
        model: 3
        Model {
            visible: field.flash === index || field.flash === index + 2
            eulerRotation.y: 90 * index
            y: 0.03
            castsShadows: false
            receivesShadows: false
            geometry: Sculpture {
                SolidTube { path: "0.19,0.01,0.19 0.12,0.03,0.11 0.1,0.02,0.02 0.0,0.045,0.03 -0.04,0.03,-0.07 -0.13,0.03,-0.09 -0.19,0.01,-0.19"; radius: 0.005; color: "#b9f2ff" }
                SolidTube { path: "0.19,0.01,0.19 0.2,0.03,0.09 0.17,0.035,0.0 0.21,0.03,-0.1 0.19,0.01,-0.19"; radius: 0.004; color: "#7fd8ff" }
            }
            materials: PrincipledMaterial { lighting: PrincipledMaterial.NoLighting }
        }
    }
}
