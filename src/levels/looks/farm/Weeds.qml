import QtQuick
import QtQuick3D
import Forms

// Thistles around a tree.
Model {
    SequentialAnimation on eulerRotation.z {  // they sway
        loops: Animation.Infinite
        NumberAnimation { from: -2; to: 2; duration: 900; easing.type: Easing.InOutSine }
        NumberAnimation { from: 2; to: -2; duration: 900; easing.type: Easing.InOutSine }
    }
    geometry: Sculpture {
        SolidGroup {
            copies: 5; turn: "0,72,0"
            SolidTube { path: "0.15,-0.01,0 0.16,0.08,0.01 0.15,0.16,0"; radius: 0.008; color: "#5b7d2c" }
            SolidBox { size: "0.05,0.05,0.05"; radius: 0.02; steps: 2; position: "0.15,0.175,0"; color: "#a55ad6" }
            SolidLathe { outline: "0.026,0.15 0,0.185"; steps: 8; position: "0.15,0,0"; color: "#5b7d2c" }
            SolidBox { copies: 3; step: "0,0.035,0.004"; size: "0.11,0.012,0.022"; radius: 0.005; steps: 1; position: "0.152,0.04,0"; rotation: "0,35,14"; color: "#7fa03a" }
        }
        SolidGroup {
            copies: 4; turn: "0,90,0"; rotation: "0,30,0"
            SolidBox { copies: 4; step: "0.014,0,0.012"; size: "0.012,0.12,0.008"; radius: 0.004; steps: 1; position: "0.1,0.05,0.04"; rotation: "10,0,-16"; color: "#8faf3f" }
        }
    }
    materials: Paint { gloss: 0.1 }
}
