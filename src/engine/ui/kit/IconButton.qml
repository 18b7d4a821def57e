import QtQuick
import Ui

// A round button with an icon, and its name under it if it has one.
ButtonBase {
    id: root
    property alias icon: icon.source
    property alias text: label.text
    property alias labelName: label.objectName
    property color color: Style.accent
    property color background: Style.accentSoft

    implicitWidth: Math.max(Style.touch, label.visible ? label.implicitWidth : 0)
    implicitHeight: Style.touch + (label.visible ? label.implicitHeight + Style.gap / 2 : 0)
    Rectangle {
        id: disc
        anchors.horizontalCenter: parent.horizontalCenter
        width: Style.touch
        height: Style.touch
        radius: height / 2
        color: !root.interactableInHierarchy ? Style.disabled : root.pressed ? root.color : root.background
        Picture {
            id: icon
            objectName: "icon"
            visible: source !== ""
            anchors.centerIn: parent
            width: Style.icon
            height: Style.icon
            color: !root.interactableInHierarchy ? Style.disabledText : root.pressed ? root.background : root.color
        }
    }
    Label {
        id: label
        visible: text !== ""
        anchors { top: disc.bottom; topMargin: Style.gap / 2; horizontalCenter: parent.horizontalCenter }
        fontSize: Style.small
        color: root.interactableInHierarchy ? Style.quietText : Style.disabledText
    }
}
