import QtQuick
import QtQuick3D
import Forms

// A balloon with the points that it is worth, to be read from behind.
Node {
    id: balloon
    property color baseColor: "white"
    property int score: 1

    Model {
        geometry: Sculpture {
            SolidLathe {
                steps: 40
                scale: "1,1,0.6"
                outline: "0.04,-0.47 0.052,-0.485 0.018,-0.44 0.030,-0.420 0.087,-0.361 0.143,-0.302 0.195,-0.243 0.242,-0.184 0.283,-0.126 0.316,-0.067 0.340,-0.008 0.355,0.051 0.360,0.110 0.355,0.173 0.338,0.233 0.312,0.290 0.276,0.341 0.231,0.386 0.180,0.422 0.123,0.448 0.063,0.465 0,0.47"
            }
            SolidTube { path: "0,-0.46,0 0.02,-0.6,0.01 -0.02,-0.75,0 0.01,-0.9,-0.01"; radius: 0.006 }
        }
        materials: Paint { gloss: 1; tint: balloon.baseColor }
    }
    Node {
        position: Qt.vector3d(0, 0.1, -0.225)
        eulerRotation.y: 180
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
