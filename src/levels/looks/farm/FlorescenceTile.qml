import QtQuick
import QtQuick3D
import Forms

// A cherry tree in bud. It blossoms when it has got manure.
GrowingTree {
    id: tree
    poorly: "#b7c46a"
    lush: "#7ed393"

    Model {
        geometry: Sculpture {
            SolidTube { path: "0,-0.01,0 0.012,0.14,0 -0.01,0.28,0 0,0.48,0"; radius: 0.028; color: "#8d5f43" }
            SolidGroup { copies: 3; turn: "0,120,0"; SolidTube { path: "0,0.24,0 0.06,0.34,0 0.13,0.42,0"; radius: 0.012; color: "#8d5f43" } }
        }
        materials: Paint { gloss: 0.1 }
    }
    Model {
        geometry: Sculpture {
            SolidGroup { copies: 3; turn: "0,120,0"; SolidBox { size: "0.2,0.18,0.2"; radius: 0.088; steps: 4; position: "0.1,0.46,0"; color: "#ffffff" } }
            SolidBox { size: "0.26,0.22,0.26"; radius: 0.108; steps: 4; position: "0,0.6,0"; color: "#ffffff" }
        }
        materials: Paint { gloss: 0.1; tint: tree.leaves }
    }
    Model {
        property real bloom: tree.tended ? 1 : 0.35
        Behavior on bloom { NumberAnimation { duration: 1200; easing.type: Easing.OutBack } }
        scale: Qt.vector3d(0.9 + 0.1 * bloom, 0.9 + 0.1 * bloom, 0.9 + 0.1 * bloom)
        y: 0.05 * (1 - bloom)
        geometry: Sculpture {
            SolidGroup {
                copies: 6; turn: "0,60,0"
                SolidBox { size: "0.085,0.085,0.085"; radius: 0.042; steps: 3; position: "0.17,0.5,0.02"; color: "#ffa9c6" }
                SolidBox { size: "0.075,0.075,0.075"; radius: 0.037; steps: 3; position: "0.13,0.4,0.09"; color: "#ffd3e2" }
                SolidBox { size: "0.08,0.08,0.08"; radius: 0.04; steps: 3; position: "0.1,0.63,-0.04"; color: "#ff8fb4" }
            }
            SolidBox { size: "0.1,0.08,0.1"; radius: 0.04; steps: 3; position: "0,0.7,0"; color: "#ffc1d6" }
        }
        materials: Paint { gloss: 0.2; tint: tree.tended ? "white" : "#cfe0a0"; Behavior on tint { ColorAnimation { duration: 1000 } } }
    }
}
