import QtQuick
import QtQuick3D
import Forms

// A slab with five hollows. A drone that hovers above it lights one a second; with the last the stone door opens.
Node {
    id: flagstone
    property color emissionColor: "black"

    Model {
        geometry: Sculpture {
            SolidBox { size: "0.47,0.03,0.47"; position: "0,0.008,0"; radius: 0.012; steps: 2; color: "#a9b4c6" }
            SolidLathe { outline: "0.215,0.022 0.215,0.027 0.205,0.027 0.205,0.022"; steps: 48; color: "#8592a8" }
            SolidLathe { outline: "0.128,0.022 0.128,0.027 0.12,0.027 0.12,0.022"; steps: 40; color: "#8592a8" }
            SolidGroup {
                copies: 5; turn: "0,72,0"
                SolidLathe { outline: "0.036,0.022 0.036,0.028 0.028,0.028 0.026,0.0235 0,0.0235"; steps: 24; position: "0,0,-0.167"; color: "#5d6a82" }
            }
        }
        materials: Paint { gloss: 0.1 }
    }
    DoorRune { y: 0.025; eulerRotation.x: -90; glow: flagstone.emissionColor }
}
