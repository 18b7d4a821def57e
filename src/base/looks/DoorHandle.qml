import QtQuick
import QtQuick3D
import Forms

Node {
    id: handle
    property color emissionColor: "black"

    Model {
        geometry: Sculpture {
            SolidTube { path: "-0.24,0,0 -0.235,0,0.045 -0.19,0,0.065 0,0,0.07 0.19,0,0.065 0.235,0,0.045 0.24,0,0"; radius: 0.02; color: "#f4f7fb" }
        }
        materials: Paint { gloss: 0.8; glow: handle.emissionColor }
    }
}
