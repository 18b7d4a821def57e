import QtQuick
import QtQuick3D
import Forms

// A sack of manure to collect, for plants.
Floating {
    Model {
        geometry: Sculpture {
            SolidLathe { outline: "0,-0.1 0.08,-0.1 0.1,-0.075 0.1,0.01 0.07,0.05 0.035,0.065 0.055,0.1 0,0.085"; steps: 20; color: "#c8925a" }
            SolidLathe { outline: "0.042,0.055 0.046,0.065 0.042,0.075"; steps: 20; color: "#ef6a54" }
            SolidGroup {  // a sprout on both sides
                copies: 2; turn: "0,180,0"
                SolidBox { size: "0.012,0.05,0.01"; radius: 0.005; position: "0,-0.045,0.102"; color: "#3f9e56" }
                SolidBox { size: "0.045,0.024,0.012"; radius: 0.006; position: "0.022,-0.012,0.1"; rotation: "0,0,30"; color: "#4fb06c" }
                SolidBox { size: "0.045,0.024,0.012"; radius: 0.006; position: "-0.022,-0.018,0.1"; rotation: "0,0,-30"; color: "#4fb06c" }
            }
        }
        materials: Paint { gloss: 0.1 }
    }
}
