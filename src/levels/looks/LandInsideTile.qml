import QtQuick
import QtQuick3D
import Forms

// Sand with pebbles.
Model {
    id: tile
    geometry: Sculpture {
        Soil {}
        SolidBox { size: "0.496,0.1,0.496"; position: "0,-0.05,0"; radius: 0.022; color: "#f5dfae" }

        SolidBox { size: "0.06,0.03,0.05"; position: "0.14,0,-0.15"; radius: 0.015; steps: 3; color: "#d9c7a4" }
        SolidBox { size: "0.04,0.024,0.045"; position: "-0.17,0,0.13"; radius: 0.012; steps: 3; color: "#c9b48e" }
        SolidBox { size: "0.035,0.02,0.03"; position: "-0.13,0,0.17"; radius: 0.01; steps: 3; color: "#e8d9ba" }
    }
    materials: Checkered { tile: tile }
    Shore { height: tile.y }
}
