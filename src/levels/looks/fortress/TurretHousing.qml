import QtQuick
import QtQuick3D
import Forms

// The head of a turret, which holds its barrel.
Node {
    id: housing
    property bool destroyed: false

    Model {
        geometry: Sculpture {
            SolidBox { size: "0.26,0.2,0.26"; radius: 0.085; steps: 5; position: "0,0.01,0.02"; color: "white" }
            SolidBox { copies: 2; step: "0.27,0,0"; size: "0.05,0.13,0.13"; radius: 0.02; position: "-0.135,0,0.01"; color: "#dfe4ee" }
        }
        materials: Paint { gloss: housing.destroyed ? 0 : 0.6; tint: housing.destroyed ? "#565b68" : "#ef4b5b" }
    }
    Model {  // antennas and a cap
        visible: !housing.destroyed
        geometry: Sculpture {
            SolidLathe { outline: "0.07,0.1 0.06,0.125 0.03,0.135 0,0.137"; steps: 28; position: "0,0,0.03"; color: "#ffd24d" }
            SolidTube { path: "0.09,0.08,0.1 0.1,0.16,0.11 0.105,0.21,0.12"; radius: 0.007; color: "#4c5872" }
            SolidBox { size: "0.03,0.03,0.03"; radius: 0.015; steps: 3; position: "0.105,0.215,0.12"; color: "#ffd24d" }
        }
        materials: Paint { gloss: 0.5 }
    }
}
