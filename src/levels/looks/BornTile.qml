import QtQuick
import QtQuick3D
import Forms

// Where the drone starts: a white plate with an arrow to where it looks.
Model {
    castsShadows: false
    geometry: Sculpture {
        SolidLathe { outline: "0.215,0 0.215,0.006 0.2,0.012 0,0.012"; steps: 48; color: "#ffffff" }
        SolidLathe { outline: "0.17,0.0122 0.17,0.014 0.15,0.014 0.15,0.0122"; steps: 48; color: "#ff8a4c" }
        SolidLathe { outline: "0.05,0.012 0.05,0.016 0,0.016"; steps: 3; rotation: "0,90,0"; position: "0,0,-0.175"; color: "#ff8a4c" }
    }
    materials: Paint { gloss: 0.2 }
}
