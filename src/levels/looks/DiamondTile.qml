import QtQuick
import QtQuick3D
import Forms

// A diamond to collect.
Floating {
    Model {
        geometry: Sculpture {
            SolidLathe { outline: "0,-0.12 0.11,0.03 0.07,0.085 0,0.085"; steps: 8; color: "#4fd2f5" }
            SolidLathe { outline: "0.111,0.022 0.113,0.032 0.108,0.04"; steps: 8; color: "#e2fbff" }
            SolidLathe { outline: "0.06,0.086 0,0.087"; steps: 8; color: "#c4f4ff" }
        }
        materials: Paint { gloss: 1; glow: "#0a4a5e" }
    }
}
