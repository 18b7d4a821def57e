import QtQuick
import QtQuick3D
import Forms

// The edge of the water, with reeds.
Model {
    id: tile
    geometry: Sculpture {
        Soil {}
        SolidBox { size: "0.5,0.06,0.5"; position: "0,-0.095,0"; radius: 0.004; steps: 1; color: "#43b9e2" }

        SolidBox { size: "0.16,0.006,0.012"; position: "-0.1,-0.066,-0.1"; radius: 0.003; steps: 1; color: "#bdeefb" }
        SolidBox { size: "0.1,0.006,0.012"; position: "0.12,-0.066,0.02"; radius: 0.003; steps: 1; color: "#bdeefb" }
        SolidBox { size: "0.14,0.006,0.012"; position: "-0.05,-0.066,0.15"; radius: 0.003; steps: 1; color: "#bdeefb" }

        SolidGroup {
            position: "0.16,-0.06,-0.16"
            SolidBox { copies: 5; turn: "0,72,0"; size: "0.008,0.2,0.008"; radius: 0.004; steps: 1; position: "0.03,0.09,0"; rotation: "0,0,-8"; color: "#5bb163" }
            SolidBox { copies: 3; turn: "0,120,0"; size: "0.022,0.06,0.022"; radius: 0.011; position: "0.04,0.19,0"; rotation: "0,0,-8"; color: "#a5713f" }
        }
        SolidBox { size: "0.1,0.06,0.08"; position: "-0.17,-0.05,-0.17"; radius: 0.03; steps: 3; color: "#c9ccd4" }
    }
    materials: Paint { gloss: 0.9 }
    Shore { height: tile.y }
}
