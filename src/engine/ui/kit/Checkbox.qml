import QtQuick
import Ui

// A box to tick, with what it means beside it.
ToggleBase {
    id: root
    property alias text: label.text
    implicitWidth: box.width + (label.visible ? Style.gap + label.implicitWidth : 0)
    implicitHeight: Style.touch
    Rectangle {
        id: box
        anchors.verticalCenter: parent.verticalCenter
        width: 48
        height: 48
        radius: 14
        color: !root.interactableInHierarchy ? Style.disabled : root.isOn ? Style.accent : root.pressed ? Style.accentSoft : Style.card
        border.width: root.isOn || !root.interactableInHierarchy ? 0 : 3
        border.color: root.pressed ? Style.accent : Style.track
        Picture {
            anchors.centerIn: parent
            width: 36
            height: 36
            visible: root.isOn
            source: "UI/Icon2/check"
            color: root.interactableInHierarchy ? Style.textOnAccent : Style.disabledText
        }
    }
    Label {
        id: label
        visible: text !== ""
        anchors { left: box.right; leftMargin: Style.gap; right: parent.right; verticalCenter: parent.verticalCenter }
        color: root.interactableInHierarchy ? Style.text : Style.disabledText
    }
}
