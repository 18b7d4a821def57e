import QtQuick
import QtQuick3D
import Forms

// Water to collect, for plants.
Floating {
    Model {
        geometry: Sculpture {
            SolidLathe { outline: "0,-0.1 0.05,-0.088 0.08,-0.055 0.088,-0.015 0.075,0.025 0.045,0.065 0.018,0.105 0,0.13"; steps: 32; color: "#4aa8f7" }
            SolidBox { size: "0.03,0.05,0.02"; radius: 0.01; steps: 3; position: "-0.045,-0.01,0.068"; rotation: "0,-30,20"; color: "#e2f4ff" }
        }
        materials: Paint { gloss: 1 }
    }
}
