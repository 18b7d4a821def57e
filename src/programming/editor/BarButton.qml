import QtQuick
import Ui

// A flat button of the bar above the editor page: an icon, and its name beside it if it has one.
ButtonBase {
    id: root
    property alias icon: icon.source
    property alias text: label.text
    width: Style.icon + 2 * Style.gap + (label.text === "" ? 0 : label.implicitWidth + 8)
    height: 70
    Rectangle {
        anchors { fill: parent; margins: 5 }
        radius: 14
        color: root.pressed ? Style.accentSoft : "transparent"
    }
    Picture {
        id: icon
        x: Style.gap
        anchors.verticalCenter: parent.verticalCenter
        width: 40
        height: 40
        color: root.interactableInHierarchy ? Style.accent : Style.disabledText
    }
    Label {
        id: label
        anchors { left: icon.right; leftMargin: 8; verticalCenter: parent.verticalCenter }
        fontSize: Style.small
        color: root.interactableInHierarchy ? Style.text : Style.disabledText
    }
}
