import QtQuick
import QtQuick3D
import Forms

// Beside the crown of a tree, on the right as players see it: the tool that does what the tree wished for.
Node {
    id: tool
    eulerRotation.y: -45
    property string kind: "Can"  // Can, Sack, Hoe, Spray or Basket
    property real speed: 1

    property real swing
    SequentialAnimation on swing {
        loops: Animation.Infinite
        running: tool.visible
        NumberAnimation { from: 0; to: 1; duration: 350 / tool.speed; easing.type: Easing.InOutSine }
        NumberAnimation { from: 1; to: 0; duration: 350 / tool.speed; easing.type: Easing.InOutSine }
    }

    Node {  // a watering can
        visible: tool.kind === "Can"
        position: Qt.vector3d(0.34, -0.2, 0)
        eulerRotation.z: 24 + 8 * tool.swing
        Model {
            geometry: Sculpture {
                SolidLathe { outline: "0,-0.07 0.07,-0.07 0.075,0.05 0.06,0.06 0,0.05"; steps: 24; color: "#ef6a54" }
                SolidTube { path: "-0.06,-0.03,0 -0.12,0.02,0 -0.16,0.07,0"; radius: 0.014; color: "#ef6a54" }
                SolidBox { size: "0.02,0.07,0.07"; radius: 0.008; position: "-0.165,0.075,0"; rotation: "0,0,45"; color: "#ffc94d" }
                SolidTube { path: "0.06,0.04,0 0.13,0.03,0 0.12,-0.05,0 0.06,-0.05,0"; radius: 0.01; color: "#ffc94d" }
            }
            materials: Paint { gloss: 0.7 }
        }
    }
    Node {  // a sack
        visible: tool.kind === "Sack"
        position: Qt.vector3d(0.28, -0.2, 0)
        eulerRotation.z: 115 + 12 * tool.swing
        Model {
            geometry: Sculpture { SolidLathe { outline: "0,-0.1 0.08,-0.1 0.1,-0.075 0.1,0.01 0.07,0.05 0.05,0.09 0,0.07"; steps: 20; color: "#c8925a" } }
            materials: Paint { gloss: 0.1 }
        }
    }
    Node {  // a hoe, on the ground before the tree
        visible: tool.kind === "Hoe"
        position: Qt.vector3d(0.24, -0.48, 0)
        eulerRotation.z: -10 + 55 * tool.swing
        Model {
            geometry: Sculpture {
                SolidBox { size: "0.022,0.42,0.022"; radius: 0.01; position: "0,0.1,0"; color: "#e0b27e" }
                SolidBox { size: "0.11,0.02,0.1"; radius: 0.008; position: "-0.05,-0.11,0"; rotation: "0,0,20"; color: "#7c8ba5" }
            }
            materials: Paint { gloss: 0.4 }
        }
    }
    Node {  // a bottle with spray
        visible: tool.kind === "Spray"
        position: Qt.vector3d(0.32, -0.28, 0)
        eulerRotation.z: 12 * tool.swing
        Model {
            geometry: Sculpture {
                SolidLathe { outline: "0,-0.09 0.05,-0.09 0.055,-0.02 0.02,0.03 0.02,0.05 0,0.05"; steps: 20; color: "#6fd3bd" }
                SolidBox { size: "0.09,0.03,0.04"; radius: 0.01; position: "-0.02,0.065,0"; color: "#2f6bf0" }
            }
            materials: Paint { gloss: 0.8 }
        }
    }
    Node {  // a basket that catches the fruit
        visible: tool.kind === "Basket"
        position: Qt.vector3d(0.38, -0.8 + 0.02 * tool.swing, 0)
        FruitBasketTile { isFull: false; scale: Qt.vector3d(0.8, 0.8, 0.8) }
    }
    Falling {
        visible: tool.kind !== "Hoe"
        speed: tool.speed
        x: tool.kind === "Basket" ? 0.37 : 0.14
        y: tool.kind === "Basket" ? -0.45 : -0.2
        height: 0.3
        width: tool.kind === "Can" ? 0.1 : 0.06
        size: ({ Can: 0.03, Sack: 0.022, Spray: 0.05, Basket: 0.06 })[tool.kind] ?? 0.03
        color: ({ Can: "#4aa8f7", Sack: "#8a5a34", Spray: "#e6fff8", Basket: "#f0433f" })[tool.kind] ?? "white"
        count: tool.kind === "Basket" ? 3 : 8
    }
}
