import QtQuick
import QtQuick3D
import Forms

// A palm tree that leans over the beach.
Model {
    geometry: Sculpture {
        SolidTube { path: "0.06,-0.02,0 0.05,0.15,0 0.02,0.32,0.01 -0.03,0.5,0.02 -0.1,0.66,0.02"; radius: 0.026; color: "#c18b55" }
        SolidGroup {  // leaves: each hangs down at its end
            position: "-0.1,0.66,0.02"
            SolidGroup {
                copies: 7; turn: "0,51.43,0"
                SolidBox { size: "0.1,0.1,0.1"; radius: 0.05; steps: 3; scale: "0.75,0.13,1.5"; position: "0,0.02,0.075"; rotation: "-14,0,0"; color: "#4fb06c" }
                SolidBox { size: "0.1,0.1,0.1"; radius: 0.05; steps: 3; scale: "0.62,0.11,1.4"; position: "0,-0.015,0.18"; rotation: "38,0,0"; color: "#62c37d" }
            }
            SolidBox { copies: 3; turn: "0,120,0"; size: "0.05,0.055,0.05"; radius: 0.024; steps: 3; position: "0.03,-0.03,0"; color: "#8a5a34" }
        }
    }
    materials: Paint { gloss: 0.1 }
}
