import QtQuick
import QtQuick3D
import Forms

// A young tree, held by a stake.
GrowingTree {
    id: tree
    lush: "#74d58a"

    Model {
        geometry: Sculpture {
            SolidTube { path: "0,-0.01,0 0.006,0.12,0 0,0.25,0.004 0.004,0.36,0"; radius: 0.013; color: "#b07b4c" }
            SolidBox { size: "0.022,0.3,0.022"; position: "0.045,0.15,0.02"; radius: 0.008; color: "#e0b27e" }
            SolidBox { size: "0.07,0.016,0.03"; position: "0.022,0.22,0.01"; radius: 0.006; color: "#ef6a54" }
        }
        materials: Paint { gloss: 0.1 }
    }
    Model {
        geometry: Sculpture {
            SolidGroup {
                copies: 5; turn: "0,72,0"
                SolidBox { size: "0.1,0.1,0.1"; radius: 0.05; steps: 4; scale: "0.8,0.24,1.5"; position: "0,0.3,0.085"; rotation: "-24,0,0"; color: "#e6f2e2" }
                SolidBox { size: "0.1,0.1,0.1"; radius: 0.05; steps: 4; scale: "0.7,0.22,1.3"; position: "0.05,0.4,0.045"; rotation: "-50,20,0"; color: "#ffffff" }
            }
            SolidBox { size: "0.1,0.16,0.1"; radius: 0.05; steps: 4; position: "0,0.42,0"; color: "#ffffff" }
        }
        materials: Paint { gloss: 0.15; tint: tree.leaves }
    }
}
