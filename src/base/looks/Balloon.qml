import QtQuick
import QtQuick3D
import Forms

// A balloon with the points that it is worth.
Node {
    id: balloon
    property color baseColor: "white"
    property int score: 1

    Model {
        geometry: Sculpture {
            SolidLathe { outline: "0.04,-0.47 0.05,-0.485 0.02,-0.44 0.09,-0.4 0.2,-0.27 0.31,-0.1 0.36,0.07 0.355,0.2 0.3,0.33 0.2,0.42 0.09,0.46 0,0.468"; steps: 40 }
            SolidTube { path: "0,-0.46,0 0.02,-0.6,0.01 -0.02,-0.75,0 0.01,-0.9,-0.01"; radius: 0.006 }
        }
        materials: Paint { gloss: 1; tint: balloon.baseColor }
    }
    Node {
        position: Qt.vector3d(0, 0.1, 0.37)
        scale: Qt.vector3d(0.005, 0.005, 0.005)
        Text {
            anchors.centerIn: parent
            text: balloon.score
            color: "white"
            style: Text.Outline
            styleColor: "#1b2a41"
            font { pixelSize: 72; bold: true }
        }
    }
}
