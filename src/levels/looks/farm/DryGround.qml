import QtQuick
import QtQuick3D
import Forms

// Cracked earth, and leaves that have fallen on it.
Model {
    castsShadows: false
    geometry: Sculpture {
        SolidLathe { outline: "0.2,0 0.19,0.006 0,0.008"; steps: 9; color: "#d7a777" }
        SolidGroup {
            copies: 5; turn: "0,72,0"
            SolidBox { size: "0.1,0.004,0.01"; radius: 0.002; steps: 1; position: "0.1,0.008,0"; rotation: "0,25,0"; color: "#a5713f" }
            SolidBox { size: "0.06,0.004,0.008"; radius: 0.002; steps: 1; position: "0.15,0.008,0.045"; rotation: "0,-50,0"; color: "#a5713f" }
            SolidBox { size: "0.05,0.01,0.03"; radius: 0.005; steps: 1; position: "0.13,0.014,-0.07"; rotation: "10,40,10"; color: "#e58a3c" }
        }
    }
    materials: Paint { gloss: 0 }
}
