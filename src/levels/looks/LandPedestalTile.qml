import QtQuick
import QtQuick3D
import Forms

// High ground: rock with grass on its top.
Model {
    id: tile
    geometry: Sculpture {
        SolidBox { size: "0.476,1.5,0.476"; position: "0,-0.79,0"; radius: 0.03; steps: 1; color: "#c7b299" }
        SolidBox { size: "0.488,0.05,0.488"; position: "0,-0.2,0"; radius: 0.02; steps: 1; color: "#b39d84" }
        SolidBox { size: "0.488,0.05,0.488"; position: "0,-0.46,0"; radius: 0.02; steps: 1; color: "#b39d84" }

        SolidBox { size: "0.496,0.09,0.496"; position: "0,-0.045,0"; radius: 0.022; color: "#93d67e" }
    }
    materials: Checkered { tile: tile }
    Shore { height: tile.y }
}
