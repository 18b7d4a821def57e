import QtQuick
import QtQuick3D
import Forms

// Grass that ends in sand towards the back.
Model {
    id: tile
    geometry: Sculpture {
        Soil {}
        SolidBox { size: "0.496,0.1,0.496"; position: "0,-0.05,0"; radius: 0.022; color: "#7fca74" }

        SolidBox { size: "0.5,0.02,0.2"; position: "0,-0.008,0.152"; radius: 0.01; color: "#f5dfae" }
        SolidBox { copies: 4; step: "0.12,0,0"; size: "0.1,0.02,0.1"; position: "-0.18,-0.008,0.06"; radius: 0.01; steps: 3; color: "#f5dfae" }
    }
    materials: Checkered { tile: tile }
    Shore { height: tile.y }
}
