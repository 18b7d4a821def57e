import QtQuick
import QtQuick3D
import Forms

// A big tree, brown for want of water.
GrowingTree {
    id: tree
    poorly: "#e39a4a"

    Model {
        geometry: Sculpture {
            SolidTube { path: "0,-0.01,0 0.012,0.15,0 -0.004,0.3,0 0,0.5,0"; radius: 0.032; color: "#a5713f" }
            SolidTube { path: "0,0.24,0 0.06,0.32,0.02 0.1,0.42,0.03"; radius: 0.014; color: "#a5713f" }
            SolidTube { path: "0,0.2,0 -0.06,0.3,0 -0.1,0.4,-0.02"; radius: 0.014; color: "#a5713f" }
        }
        materials: Paint { gloss: 0.1 }
    }
    Model {
        geometry: Sculpture {
            SolidBox { size: "0.26,0.24,0.26"; radius: 0.115; steps: 5; position: "0.09,0.5,0.05"; color: "#dcebd8" }
            SolidBox { size: "0.26,0.24,0.26"; radius: 0.115; steps: 5; position: "-0.09,0.47,-0.03"; color: "#e9f3e6" }
            SolidBox { size: "0.28,0.26,0.28"; radius: 0.125; steps: 5; position: "0,0.64,0"; color: "#ffffff" }
            SolidBox { size: "0.16,0.14,0.16"; radius: 0.07; steps: 4; position: "-0.04,0.5,0.13"; color: "#ffffff" }
        }
        materials: Paint { gloss: 0.1; tint: tree.leaves }
    }
}
