import QtQuick
import QtQuick3D
import Forms

// A bale of hay.
Model {
    geometry: Sculpture {
        SolidLathe { outline: "0,-0.2 0.16,-0.2 0.185,-0.18 0.185,0.18 0.16,0.2 0,0.2"; steps: 28; rotation: "0,0,90"; position: "0,0.185,0"; color: "#f2c75b" }
        SolidLathe { copies: 3; step: "0.12,0,0"; outline: "0.183,-0.012 0.19,-0.008 0.19,0.008 0.183,0.012"; steps: 28; rotation: "0,0,90"; position: "-0.12,0.185,0"; color: "#c98d3c" }
        SolidGroup {
            copies: 2; turn: "0,180,0"
            SolidLathe { outline: "0.11,0 0.13,0.006 0.13,0"; steps: 24; rotation: "0,0,-90"; position: "0.198,0.185,0"; color: "#d9a545" }
            SolidLathe { outline: "0.05,0 0.07,0.006 0.07,0"; steps: 20; rotation: "0,0,-90"; position: "0.198,0.185,0"; color: "#d9a545" }
        }
    }
    materials: Paint { gloss: 0 }
}
