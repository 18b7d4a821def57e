import QtQuick
import Ui

// The place of one player in a camp.
Widget {
    id: root
    property bool taken: false
    property bool own: false
    Rectangle {
        anchors.fill: parent
        radius: Style.radius
        color: root.taken ? "#4d0b1220" : "#260b1220"
        border { width: root.own ? 5 : 0; color: "#f5b731" }
    }
    Rectangle {
        anchors { horizontalCenter: parent.horizontalCenter; top: parent.top; topMargin: 24 }
        width: 140
        height: 140
        radius: 70
        color: root.taken ? "white" : "#1fffffff"
        Picture {
            anchors.centerIn: parent
            width: 84
            height: 84
            source: "UI/Icon2/user"
            color: root.taken ? Style.text : "#8cffffff"
        }
    }
    Label {
        objectName: "m_PlayerNameAndLevelText"
        anchors { left: parent.left; right: parent.right; bottom: parent.bottom; margins: 12; bottomMargin: 16 }
        height: 104
        alignment: Qt.AlignCenter
        bestFit: true
        fontSize: root.taken ? Style.body : Style.small
        color: "white"
    }
    ButtonBase {
        id: leave
        objectName: "m_LeaveButton"
        anchors { right: parent.right; top: parent.top }
        width: Style.touch
        height: Style.touch
        Rectangle {
            anchors { right: parent.right; top: parent.top; margins: 10 }
            width: 52
            height: 52
            radius: 26
            color: leave.pressed ? Style.accentSoft : "white"
            Picture { anchors.centerIn: parent; width: 30; height: 30; source: "UI/Icon2/x"; color: Style.danger }
        }
    }
}
