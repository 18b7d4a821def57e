import QtQuick
import QtQuick3D
import Forms

// An apple to be picked.
Floating {
    Model {
        castsShadows: false
        geometry: Sculpture {
            SolidLathe { outline: "0,-0.075 0.03,-0.085 0.07,-0.06 0.092,-0.005 0.085,0.045 0.05,0.072 0.015,0.062 0,0.05"; steps: 28; color: "#f0433f" }
            SolidTube { path: "0,0.05,0 0.004,0.08,0 0.016,0.11,0"; radius: 0.007; color: "#8a5a34" }
            SolidBox { size: "0.07,0.01,0.036"; radius: 0.005; position: "0.045,0.1,0"; rotation: "0,0,20"; color: "#4fb06c" }
        }
        materials: Paint { gloss: 0.9 }
    }
}
