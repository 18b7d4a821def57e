import QtQuick
import QtQuick3D
import Forms

// Ripe apples all over a tree.
Model {
    castsShadows: false
    scale: Qt.vector3d(0.82, 0.82, 0.82)
    geometry: Sculpture {
        SolidGroup {
            copies: 5; turn: "0,72,0"
            SolidBox { size: "0.075,0.07,0.075"; radius: 0.034; steps: 4; position: "0.175,0.42,0.03"; color: "#f0433f" }
            SolidBox { size: "0.07,0.066,0.07"; radius: 0.032; steps: 4; position: "0.14,0.56,0.09"; color: "#ff6a4d" }
            SolidBox { size: "0.01,0.03,0.01"; radius: 0.004; steps: 1; position: "0.175,0.465,0.03"; color: "#8a5a34" }
        }
    }
    materials: Paint { gloss: 0.8 }
}
