import QtQuick
import Ui

// The colours of a battery are bright: they need a dark ground.
Rectangle {
    property color background: "#1c2a40"
    width: 116
    height: 88
    radius: Style.radius
    color: background
    Picture {
        objectName: "m_PowerBackground"
        anchors { horizontalCenter: parent.horizontalCenter; verticalCenter: parent.verticalCenter }
        anchors.verticalCenterOffset: power.text === "" ? 0 : -16
        width: 72
        height: 72
        source: "UI/Icon2/battery"
        Picture {
            objectName: "m_PowerImage"
            x: 19
            y: 28
            width: 31
            height: 16
        }
    }
    Label {
        id: power
        objectName: "m_PowerText"
        anchors { left: parent.left; right: parent.right; bottom: parent.bottom; bottomMargin: 8 }
        alignment: Qt.AlignCenter
        fontSize: Style.small
        bold: true
        color: "white"
    }
}
