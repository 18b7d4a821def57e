import QtQuick
import Ui

// A sky in place of the drone's picture, and a word about why there is nothing to see.
Widget {
    property bool saysWhy: true
    id: root
    objectName: "m_VideoMaskImage"
    Rectangle {
        anchors.fill: parent
        gradient: Gradient {
            GradientStop { position: 0; color: "#5b8fdc" }
            GradientStop { position: 1; color: "#cfe2fb" }
        }
    }
    Picture { x: parent.width * 0.13; y: parent.height * 0.2; width: 300; height: 150; opacity: 0.6; source: "UI/Loading/Cloud" }
    Picture { x: parent.width * 0.7; y: parent.height * 0.3; width: 380; height: 190; opacity: 0.5; source: "UI/Loading/Cloud" }
    Column {
        visible: root.saysWhy
        anchors.centerIn: parent
        spacing: Style.space
        Picture {
            anchors.horizontalCenter: parent.horizontalCenter
            width: 480
            height: 240
            source: "UI/Loading/Drone"
            component Rotor: Rectangle { y: 48; width: 176; height: 16; radius: 8; color: "#a6ffd166" }
            Rotor { x: 4 }
            Rotor { x: 300 }
        }
        Label {
            objectName: "m_VideoMaskText"
            width: 760
            height: 100
            text: "Flight.NoDrone"
            alignment: Qt.AlignHCenter | Qt.AlignTop
            fontSize: Style.heading
        }
    }
}
