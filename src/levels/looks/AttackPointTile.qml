import QtQuick
import QtQuick3D
import Forms

// A mark on the ground from which a drone can aim.
Model {
    castsShadows: false
    geometry: Sculpture {
        SolidLathe { outline: "0.2,0 0.2,0.012 0.165,0.012 0.165,0"; steps: 48; color: "#ef4b5b" }
        SolidLathe { outline: "0.09,0 0.09,0.012 0.06,0.012 0.06,0"; steps: 36; color: "#ef4b5b" }
        SolidBox { copies: 4; turn: "0,90,0"; size: "0.02,0.012,0.09"; radius: 0.005; steps: 1; position: "0,0.006,0.175"; color: "#ffffff" }
    }
    materials: Paint { gloss: 0.2 }
}
