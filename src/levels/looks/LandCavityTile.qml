import QtQuick
import QtQuick3D
import Forms

// Sand with a hollow in which some rain is left.
Model {
    id: tile
    geometry: Sculpture {
        Soil {}
        SolidBox { size: "0.496,0.1,0.496"; position: "0,-0.05,0"; radius: 0.022; color: "#f5dfae" }

        SolidLathe { outline: "0.18,-0.002 0.17,0.012 0.15,0.012 0.13,0.002"; steps: 28; color: "#e6cc94" }
        SolidLathe { outline: "0.14,0.003 0,0.003"; steps: 28; color: "#74cfe6" }
    }
    materials: Checkered { tile: tile }
    Shore { height: tile.y }
}
