import QtQuick
import QtQuick3D
import Forms

// It is about to go faster.
Model {
    castsShadows: false
    geometry: Sculpture {
        SolidGroup {
            copies: 3; step: "0,0,-2.6"
            SolidBox { size: "3.6,0.16,0.9"; radius: 0.06; steps: 1; position: "-1.2,0,2.4"; rotation: "0,40,0"; color: "#ffd23f" }
            SolidBox { size: "3.6,0.16,0.9"; radius: 0.06; steps: 1; position: "1.2,0,2.4"; rotation: "0,-40,0"; color: "#ffd23f" }
        }
    }
    materials: Paint { gloss: 0.2; glow: "#6b4e00" }
}
