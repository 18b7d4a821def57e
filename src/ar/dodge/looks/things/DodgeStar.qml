import QtQuick
import QtQuick3D
import Forms

// A plump golden star: worth collecting.
Model {
    castsShadows: false
    geometry: Sculpture {
        SolidLathe { copies: 5; turn: "0,0,72"; scale: "1,1,0.55"; outline: "0.2,0.02 0.19,0.12 0.11,0.3 0.035,0.44 0,0.46"; steps: 12; color: "#ffc21a" }
        SolidBox { size: "0.36,0.36,0.26"; radius: 0.13; steps: 3; color: "#ffd75e" }
    }
    materials: Paint { gloss: 0.9; glow: "#5c3a00" }
}
