import QtQuick
import QtQuick3D
import Forms

// Water with lilies.
Model {
    id: tile
    geometry: Sculpture {
        Soil {}
        SolidBox { size: "0.5,0.06,0.5"; position: "0,-0.095,0"; radius: 0.004; steps: 1; color: "#43b9e2" }

        SolidLathe { outline: "0.075,-0.066 0.08,-0.06 0,-0.058"; steps: 20; position: "-0.1,0,0.08"; color: "#4fb06c" }
        SolidLathe { outline: "0.055,-0.066 0.06,-0.06 0,-0.058"; steps: 20; position: "0.1,0,-0.1"; color: "#62c37d" }
        SolidGroup {  // a flower
            position: "-0.1,-0.04,0.08"
            SolidBox { copies: 6; turn: "0,60,0"; size: "0.018,0.03,0.04"; radius: 0.009; position: "0,0,0.022"; rotation: "-40,0,0"; color: "#ff9dbb" }
            SolidBox { size: "0.02,0.02,0.02"; radius: 0.01; color: "#ffc94d" }
        }
    }
    materials: Paint { gloss: 0.9 }
    Shore { height: tile.y }
}
