import QtQuick
import Ui

// How long the drone has been filming.
Widget {
    objectName: "m_VideoTimePanel"
    width: 232
    height: 64
    Rectangle { anchors.fill: parent; radius: height / 2; color: Style.glass }
    Rectangle { x: 24; anchors.verticalCenter: parent.verticalCenter; width: 24; height: 24; radius: 12; color: "#ff5b5b" }
    Label { objectName: "m_VideoTimeText"; anchors { fill: parent; leftMargin: 60 } color: "white" }
}
