import QtQuick
import QtQuick3D
import Forms

// A small tree with a round crown.
GrowingTree {
    id: tree

    Model {
        geometry: Sculpture { SolidTube { path: "0,-0.01,0 0.01,0.12,0 -0.005,0.24,0 0,0.36,0"; radius: 0.024; color: "#a5713f" } }
        materials: Paint { gloss: 0.1 }
    }
    Model {
        geometry: Sculpture {
            SolidBox { size: "0.34,0.3,0.34"; radius: 0.145; steps: 5; position: "0,0.42,0"; color: "#e9f3e6" }
            SolidBox { size: "0.22,0.2,0.22"; radius: 0.1; steps: 4; position: "0.06,0.55,0.03"; color: "#ffffff" }
            SolidBox { size: "0.16,0.15,0.16"; radius: 0.075; steps: 4; position: "-0.1,0.5,0.08"; color: "#ffffff" }
        }
        materials: Paint { gloss: 0.1; tint: tree.leaves }
    }
}
