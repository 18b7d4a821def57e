import QtQuick
import QtQuick3D
import Forms

// The barrel of a turret, with the coils that charge it. A destroyed one hangs down.
Node {
    id: barrel
    property bool destroyed: false

    Model {
        eulerRotation.x: barrel.destroyed ? -32 : 0
        Behavior on eulerRotation.x { NumberAnimation { duration: 400; easing.type: Easing.OutBounce } }
        geometry: Sculpture {
            SolidGroup {
                rotation: "-90,0,0"
                SolidLathe { outline: "0.042,0.08 0.042,0.27 0.054,0.27 0.054,0.31 0.03,0.31 0.03,0.25"; steps: 28; color: "#ffffff" }
                SolidLathe { copies: 3; step: "0,0.04,0"; outline: "0.042,0.15 0.06,0.153 0.06,0.167 0.042,0.17"; steps: 28; color: "#ffc23d" }
            }
        }
        materials: Paint { gloss: barrel.destroyed ? 0 : 0.7; tint: barrel.destroyed ? "#4a4f5c" : "#c3cde0" }
    }
}
