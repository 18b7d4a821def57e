import QtQuick
import QtQuick3D
import Forms

// Deep water: the drone keeps off.
Model {
    id: tile
    geometry: Sculpture {
        Soil {}
        SolidBox { size: "0.5,0.06,0.5"; position: "0,-0.095,0"; radius: 0.004; steps: 1; color: "#43b9e2" }

        SolidBox { size: "0.16,0.006,0.012"; position: "-0.1,-0.066,-0.1"; radius: 0.003; steps: 1; color: "#bdeefb" }
        SolidBox { size: "0.1,0.006,0.012"; position: "0.12,-0.066,0.02"; radius: 0.003; steps: 1; color: "#bdeefb" }
        SolidBox { size: "0.14,0.006,0.012"; position: "-0.05,-0.066,0.15"; radius: 0.003; steps: 1; color: "#bdeefb" }
    }
    materials: Paint { gloss: 0.9 }
    Shore { height: tile.y }
}
