import QtQuick
import QtQuick3D
import Forms

// A small quadcopter that is safe to touch: its rotors turn inside of rings. The lower half of its body is a lamp, and so
// is the ring around its camera.
Node {
    id: drone
    property color emissionColor: "black"
    property real rotorSpeed: 1  // 0 when it stands, 1 when it flies

    property real turn
    NumberAnimation on turn { from: 0; to: 360; duration: 1400; loops: Animation.Infinite; running: drone.rotorSpeed > 0 }

    Model {
        geometry: Sculpture {
            // Body
            SolidLathe {
                scale: "0.88,1,1"
                outline: "0.0605,-0.005 0.064,-0.0045 0.0655,-0.002 0.0655,0.0045 0.0645,0.0085 0.061,0.0175 0.0535,0.0265 0.041,0.0335 0.026,0.0372 0.012,0.0385 0,0.0387"
                steps: 56
                color: "#fbfcfe"
            }
            SolidLathe { scale: "0.88,1,1"; position: "0,0.0012,0.004"; outline: "0.0395,0.0328 0.037,0.0345 0.026,0.0377 0.012,0.0391 0,0.0393"; steps: 48; color: "#2f6bf0" }
            // Arms, motors, rings and feet
            SolidGroup {
                copies: 4; turn: "0,90,0"
                SolidBox { size: "0.13,0.009,0.016"; radius: 0.0045; position: "0.075,-0.006,0.075"; rotation: "0,-45,0"; color: "#eef2f8" }
                SolidLathe { outline: "0,-0.013 0.009,-0.013 0.0115,-0.01 0.0115,0.003 0.0095,0.005 0,0.005"; position: "0.084,0,0.084"; steps: 20; color: "#dbe4f0" }
                SolidLathe {
                    outline: "0.0505,-0.005 0.052,-0.007 0.0535,-0.007 0.055,-0.005 0.055,0.005 0.0535,0.007 0.052,0.007 0.0505,0.005 0.0505,-0.005"
                    position: "0.084,0.003,0.084"; steps: 48; color: "#ffffff"
                }
                SolidLathe { outline: "0,-0.034 0.0055,-0.034 0.0085,-0.031 0.0085,-0.028 0.006,-0.012"; position: "0.084,0,0.084"; steps: 16; color: "#2f6bf0" }
            }
        }
        materials: Paint { gloss: 0.8 }
    }
    Model {  // the lamps
        castsShadows: false
        geometry: Sculpture {
            SolidLathe { scale: "0.88,1,1"; outline: "0,-0.031 0.026,-0.031 0.042,-0.0275 0.053,-0.0205 0.0595,-0.012 0.0615,-0.005 0.0605,-0.004"; steps: 56; color: "#ccd7e6" }
            SolidLathe { rotation: "-90,0,0"; position: "0,0.005,-0.0665"; outline: "0.0128,-0.002 0.0128,0.001 0.0115,0.0022 0.0102,0.0022 0.0094,0.0008"; steps: 32; color: "#ccd7e6" }
        }
        materials: Paint { gloss: 0.5; glow: drone.emissionColor }
    }
    Model {  // the camera behind its dark glass
        geometry: Sculpture {
            SolidBox { size: "0.066,0.034,0.04"; radius: 0.017; steps: 6; position: "0,0.005,-0.047"; color: "#16243b" }
            SolidLathe { rotation: "-90,0,0"; position: "0,0.005,-0.0665"; outline: "0.0098,0 0.0065,0.0022 0.003,0.0031 0,0.0034"; steps: 28; color: "#173a86" }
        }
        materials: Paint { gloss: 1 }
    }
    Halo { y: -0.01; size: 0.42; glow: drone.emissionColor }
    Repeater3D {
        model: 4
        Rotor {
            required property int index
            position: Qt.vector3d(index % 2 ? 0.084 : -0.084, 0.0055, index < 2 ? -0.084 : 0.084)
            eulerRotation.y: (index % 3 ? 1 : -1) * drone.turn
            color: index < 2 ? "#ff8a4c" : "#2f6bf0"
            speed: drone.rotorSpeed
        }
    }
}
