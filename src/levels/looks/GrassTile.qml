import QtQuick
import QtQuick3D
import Forms

// Mown grass.
Model {
    id: tile
    geometry: Sculpture {
        Soil {}
        SolidBox { size: "0.496,0.1,0.496"; position: "0,-0.05,0"; radius: 0.022; color: "#7fca74" }
    }
    materials: Checkered { tile: tile }
    Shore { height: tile.y }
}
