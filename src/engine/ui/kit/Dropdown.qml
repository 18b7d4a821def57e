import QtQuick
import Ui

DropdownBase {
    id: root
    implicitWidth: 400
    implicitHeight: Style.touch
    Rectangle {
        anchors.fill: parent
        radius: Style.radius
        color: !root.interactableInHierarchy ? Style.disabled : root.pressed ? Style.accentSoft : Style.sunken
        border.width: root.expanded ? 4 : 2
        border.color: root.expanded ? Style.accent : Style.line
    }
    Label {
        anchors { left: parent.left; leftMargin: 24; right: arrow.left; verticalCenter: parent.verticalCenter }
        text: root.caption
        color: root.interactableInHierarchy ? Style.text : Style.disabledText
    }
    Picture {
        id: arrow
        anchors { right: parent.right; rightMargin: 20; verticalCenter: parent.verticalCenter }
        width: Style.icon
        height: Style.icon
        source: "UI/Icon2/chevron-down"
        rotation: root.expanded ? 180 : 0
        color: root.interactableInHierarchy ? Style.quietText : Style.disabledText
    }
    Loader {
        parent: root.expanded ? root.screenRoot : root
        anchors.fill: parent
        z: 1000
        active: root.expanded
        sourceComponent: DropdownList { dropdown: root }
    }
}
