import QtQuick
import Ui

// A switch, with what it switches beside it.
ToggleBase {
    id: root
    property alias text: label.text
    implicitWidth: track.width + (label.visible ? Style.gap + label.implicitWidth : 0)
    implicitHeight: Style.touch
    Rectangle {
        id: track
        anchors.verticalCenter: parent.verticalCenter
        width: 104
        height: 60
        radius: 30
        color: !root.interactableInHierarchy ? Style.disabled : root.isOn ? Style.accent : Style.track
        Rectangle {
            x: root.isOn ? parent.width - width - 6 : 6
            anchors.verticalCenter: parent.verticalCenter
            width: 48
            height: 48
            radius: 24
            color: root.pressed ? Style.accentSoft : Style.card
            Behavior on x { NumberAnimation { duration: Style.quick; easing.type: Easing.OutCubic } }
        }
    }
    Label {
        id: label
        visible: text !== ""
        anchors { left: track.right; leftMargin: Style.gap; right: parent.right; verticalCenter: parent.verticalCenter }
        color: root.interactableInHierarchy ? Style.text : Style.disabledText
    }
}
