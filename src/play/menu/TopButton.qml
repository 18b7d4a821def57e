import QtQuick
import Ui

// An icon with its name, in the bar at the top of a menu.
ButtonBase {
    id: root
    property alias icon: icon.source
    property alias text: label.text
    width: 124
    height: 112
    Rectangle {
        anchors.fill: parent
        radius: Style.radius
        color: Style.accentSoft
        visible: root.pressed
    }
    Picture {
        id: icon
        anchors { horizontalCenter: parent.horizontalCenter; top: parent.top; topMargin: 16 }
        width: Style.icon
        height: Style.icon
        color: root.interactable ? Style.accent : Style.disabledText
    }
    Label {
        id: label
        anchors { left: parent.left; right: parent.right; bottom: parent.bottom; margins: 4; bottomMargin: 8 }
        height: 40
        alignment: Qt.AlignCenter
        fontSize: Style.small
        bestFit: true
        color: root.interactable ? Style.text : Style.disabledText
    }
}
