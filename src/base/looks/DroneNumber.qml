import QtQuick
import QtQuick3D

// The number of a drone in a show, on a small sign that faces whoever its node looks at.
Node {
    id: number
    property string text

    Node {
        eulerRotation.y: 180
        scale: Qt.vector3d(0.002, 0.002, 0.002)
        Rectangle {
            anchors.centerIn: parent
            width: Math.max(height, label.width + 28)
            height: 56
            radius: height / 2
            color: "#d91b2a41"
            Text {
                id: label
                anchors.centerIn: parent
                text: number.text
                color: "white"
                font { pixelSize: 38; bold: true }
            }
        }
    }
}
