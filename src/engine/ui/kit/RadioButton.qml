import QtQuick
import Ui

// One of several choices of a ToggleGroup, with what it means beside it.
ToggleBase {
    id: root
    property alias text: label.text
    implicitWidth: ring.width + (label.visible ? Style.gap + label.implicitWidth : 0)
    implicitHeight: Style.touch
    Rectangle {
        id: ring
        anchors.verticalCenter: parent.verticalCenter
        width: 48
        height: 48
        radius: 24
        color: root.interactableInHierarchy ? root.pressed ? Style.accentSoft : Style.card : Style.disabled
        border.width: root.isOn ? 14 : 3
        border.color: !root.interactableInHierarchy ? Style.disabledText : root.isOn || root.pressed ? Style.accent : Style.track
    }
    Label {
        id: label
        visible: text !== ""
        anchors { left: ring.right; leftMargin: Style.gap; right: parent.right; verticalCenter: parent.verticalCenter }
        color: root.interactableInHierarchy ? Style.text : Style.disabledText
    }
}
