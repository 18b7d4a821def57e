import QtQuick
import QtQuick3D
import Forms

// Steps that lead up to a tile that lies one step of the drone higher, ahead.
Model {
    id: tile
    geometry: Sculpture {
        SolidBox { size: "0.476,1.5,0.476"; position: "0,-0.79,0"; radius: 0.03; steps: 1; color: "#c7b299" }
        SolidBox { size: "0.488,0.05,0.488"; position: "0,-0.2,0"; radius: 0.02; steps: 1; color: "#b39d84" }
        SolidBox { size: "0.488,0.05,0.488"; position: "0,-0.46,0"; radius: 0.02; steps: 1; color: "#b39d84" }

        SolidBox { size: "0.49,0.1,0.49"; position: "0,0.025,0"; radius: 0.012; color: "#f3e6cf" }
        SolidBox { size: "0.49,0.1,0.367"; position: "0,0.1,-0.061"; radius: 0.012; color: "#ecdcc0" }
        SolidBox { size: "0.49,0.1,0.245"; position: "0,0.175,-0.122"; radius: 0.012; color: "#f3e6cf" }
        SolidBox { size: "0.49,0.1,0.122"; position: "0,0.25,-0.184"; radius: 0.012; color: "#ecdcc0" }
    }
    materials: Checkered { tile: tile }
    Shore { height: tile.y }
}
