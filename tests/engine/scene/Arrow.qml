import QtQuick
import QtQuick3D

// A cube with a bar on top that shows which way is ahead.
Node {
    id: arrow
    property color baseColor: "white"
    property color emissionColor: "black"
    property string label

    Model {
        source: "#Cube"
        scale: Qt.vector3d(0.005, 0.005, 0.005)
        materials: PrincipledMaterial {
            lighting: PrincipledMaterial.NoLighting
            baseColor: Qt.rgba(arrow.baseColor.r + arrow.emissionColor.r, arrow.baseColor.g + arrow.emissionColor.g,
                               arrow.baseColor.b + arrow.emissionColor.b, 1)
        }
    }
    Model {
        source: "#Cube"
        position: Qt.vector3d(0, 0.35, -0.5)
        scale: Qt.vector3d(0.001, 0.001, 0.01)
        materials: PrincipledMaterial {
            lighting: PrincipledMaterial.NoLighting
            baseColor: "white"
        }
    }
}
