import QtQuick
import QtQuick3D
import Forms

// Sand that ends in grass towards the back.
Model {
    id: tile
    geometry: Sculpture {
        Soil {}
        SolidBox { size: "0.496,0.1,0.496"; position: "0,-0.05,0"; radius: 0.022; color: "#f5dfae" }
        SolidBox { size: "0.49,0.02,0.2"; position: "0,-0.006,0.148"; radius: 0.01; color: "#7fca74" }
        SolidBox { copies: 4; step: "0.12,0,0"; size: "0.1,0.02,0.1"; position: "-0.18,-0.006,0.06"; radius: 0.01; steps: 3; color: "#7fca74" }
    }
    materials: Checkered { tile: tile }
    Shore { height: tile.y }
}
