import QtQuick
import QtQuick3D
import Forms

// A blue shield with a white edge.
Model {
    castsShadows: false
    geometry: Sculpture {
        SolidLathe { scale: "1,1,0.3"; outline: "0,-0.56 0.1,-0.5 0.3,-0.26 0.41,0 0.43,0.3 0.4,0.36 0,0.42"; steps: 20; color: "#f3f6fb" }
        SolidLathe { scale: "1,1,0.42"; outline: "0,-0.44 0.08,-0.39 0.23,-0.2 0.32,0 0.335,0.25 0.31,0.29 0,0.33"; steps: 20; color: "#2f7df6" }
    }
    materials: Paint { gloss: 0.9; glow: "#0a1f4d" }
}
