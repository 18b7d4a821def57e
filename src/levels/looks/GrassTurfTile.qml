import QtQuick
import QtQuick3D
import Forms

// A meadow with flowers.
Model {
    id: tile
    geometry: Sculpture {
        Soil {}
        SolidBox { size: "0.496,0.1,0.496"; position: "0,-0.05,0"; radius: 0.022; color: "#7fca74" }

        SolidGroup {  // tufts
            copies: 3; turn: "0,130,0"
            SolidBox { copies: 3; step: "0.012,0,0.008"; size: "0.008,0.05,0.008"; radius: 0.004; steps: 1; position: "0.13,0.015,0.12"; rotation: "8,0,-8"; color: "#5bb163" }
        }
        SolidGroup {  // flowers
            copies: 3; turn: "0,115,0"
            SolidBox { size: "0.006,0.05,0.006"; radius: 0.003; steps: 1; position: "0.17,0.02,-0.05"; color: "#5bb163" }
            SolidLathe { outline: "0,-0.004 0.024,0 0,0.006"; steps: 7; position: "0.17,0.046,-0.05"; color: "#ffffff" }
            SolidBox { size: "0.016,0.014,0.016"; radius: 0.007; position: "0.17,0.052,-0.05"; color: "#ffc94d" }
        }
    }
    materials: Checkered { tile: tile }
    Shore { height: tile.y }
}
