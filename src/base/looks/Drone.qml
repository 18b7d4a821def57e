import QtQuick
import QtQuick3D
import Forms

// A small quadcopter that is safe to touch: its rotors turn inside of rings. The lower half of its body is a lamp, and so
// are the eyes in its dark face.
Node {
    id: drone
    property color emissionColor: "black"
    property bool flying: true

    Model {
        geometry: Sculpture {
            // Body
            SolidLathe {
                scale: "0.88,1,1"
                outline: "0.0605,-0.005 0.064,-0.0045 0.0655,-0.002 0.0655,0.0045 0.0645,0.0085 0.061,0.0175 0.0535,0.0265 0.041,0.0335 0.026,0.0372 0.012,0.0385 0,0.0387"
                steps: 56
                color: "#e1e8f2"
            }
            SolidLathe { scale: "0.88,1,1"; position: "0,0.0012,0.004"; outline: "0.0395,0.0328 0.037,0.0345 0.026,0.0377 0.012,0.0391 0,0.0393"; steps: 48; color: "#2f6bf0" }
            // Arms, motors, rings and feet
            SolidGroup {
                copies: 4; turn: "0,90,0"
                SolidBox { size: "0.13,0.009,0.016"; radius: 0.0045; position: "0.075,-0.006,0.075"; rotation: "0,-45,0"; color: "#ccd7e6" }
                SolidLathe { outline: "0,-0.013 0.009,-0.013 0.0115,-0.01 0.0115,0.003 0.0095,0.005 0.0075,0.005 0.0075,0.0075 0.006,0.01 0.003,0.0113 0,0.0115"; position: "0.084,0,0.084"; steps: 20; color: "#ccd7e6" }
                SolidLathe {
                    outline: "0.0505,-0.005 0.052,-0.007 0.0535,-0.007 0.055,-0.005 0.055,0.005 0.0535,0.007 0.052,0.007 0.0505,0.005 0.0505,-0.005"
                    position: "0.084,0.003,0.084"; steps: 48; color: "#e1e8f2"
                }
                SolidLathe { outline: "0,-0.034 0.0055,-0.034 0.0085,-0.031 0.0085,-0.028 0.006,-0.012"; position: "0.084,0,0.084"; steps: 16; color: "#2f6bf0" }
            }
            // Face
            SolidBox { size: "0.07,0.036,0.04"; radius: 0.018; steps: 6; position: "0,0.007,-0.0495"; color: "#13213a" }
        }
        materials: Paint { gloss: 0.8 }
    }
    Model {  // the lamps
        castsShadows: false
        geometry: Sculpture {
            SolidLathe { scale: "0.88,1,1"; outline: "0,-0.031 0.026,-0.031 0.042,-0.0275 0.053,-0.0205 0.0595,-0.012 0.0615,-0.005 0.0605,-0.004"; steps: 56; color: "#8fa3bd" }
            SolidLathe { copies: 2; step: "0.03,0,0"; scale: "1,1,1.5"; rotation: "-90,0,0"; position: "-0.015,0.0095,-0.0693"; outline: "0.0047,-0.006 0.0047,0 0.004,0.0007 0,0.001"; steps: 24; color: "#8fa3bd" }
            SolidTube { path: "-0.0075,0.0002,-0.0688 -0.0052,-0.0021,-0.0679 -0.002,-0.0033,-0.0673 0.002,-0.0033,-0.0673 0.0052,-0.0021,-0.0679 0.0075,0.0002,-0.0688"; radius: 0.0014; color: "#8fa3bd" }
        }
        materials: Paint { gloss: 0.5; glow: drone.emissionColor }
    }
    Halo { y: -0.012; size: 0.46; glow: drone.emissionColor }
    Rotors { visible: drone.visible; spinning: drone.flying }
}
