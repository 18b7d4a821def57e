import QtQuick
import QtQuick3D
import Forms

// Water that falls into the sea, ahead.
Model {
    id: tile
    geometry: Sculpture {
        Soil {}
        SolidBox { size: "0.5,0.06,0.5"; position: "0,-0.095,0"; radius: 0.004; steps: 1; color: "#43b9e2" }

        SolidBox { size: "0.4,0.2,0.05"; position: "0,-0.15,-0.25"; radius: 0.025; color: "#74d2f0" }
        SolidBox { copies: 4; step: "0.1,0,0"; size: "0.02,0.2,0.02"; position: "-0.15,-0.145,-0.27"; radius: 0.01; color: "#e4f9ff" }
        SolidBox { copies: 5; step: "0.09,0,0"; size: "0.12,0.05,0.12"; position: "-0.18,-0.2,-0.3"; radius: 0.025; steps: 3; color: "#ffffff" }
    }
    materials: Paint { gloss: 0.9 }
    Shore { height: tile.y }
}
