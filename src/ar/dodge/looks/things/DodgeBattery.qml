import QtQuick
import QtQuick3D
import Forms

// A green battery with a white cross: gives a life back.
Model {
    castsShadows: false
    geometry: Sculpture {
        SolidLathe { outline: "0,-0.5 0.26,-0.5 0.3,-0.46 0.3,0.34 0.26,0.38 0,0.38"; steps: 20; color: "#25c268" }
        SolidLathe { outline: "0.12,0.36 0.12,0.48 0.1,0.5 0,0.5"; steps: 14; color: "#f3f6fb" }
        SolidLathe { outline: "0.307,-0.4 0.307,-0.32"; steps: 20; color: "#f3f6fb" }
        SolidGroup {
            copies: 2; turn: "0,180,0"
            SolidBox { size: "0.34,0.11,0.08"; radius: 0.02; steps: 1; position: "0,0.02,0.29"; color: "white" }
            SolidBox { size: "0.11,0.34,0.08"; radius: 0.02; steps: 1; position: "0,0.02,0.29"; color: "white" }
        }
    }
    materials: Paint { gloss: 0.7; glow: "#06381c" }
}
