import QtQuick
import QtQuick3D
import Forms

// An apple tree. Its apples hang beside this look, for they are picked.
GrowingTree {
    Model {
        geometry: Sculpture {
            SolidTube { path: "0,-0.01,0 -0.012,0.14,0 0.006,0.28,0 0,0.44,0"; radius: 0.03; color: "#a5713f" }
            SolidBox { size: "0.36,0.28,0.36"; radius: 0.138; steps: 5; position: "0,0.48,0"; color: "#3f9e56" }
            SolidBox { size: "0.26,0.2,0.26"; radius: 0.098; steps: 4; position: "0.02,0.63,-0.01"; color: "#4fb06c" }
            SolidBox { size: "0.18,0.15,0.18"; radius: 0.074; steps: 4; position: "-0.09,0.42,0.1"; color: "#5cbb77" }
        }
        materials: Paint { gloss: 0.15 }
    }
}
