import QtQuick
import Ui

// One tab of a strip.
ToggleBase {
    id: root
    property alias text: label.text
    implicitWidth: label.implicitWidth + 2 * Style.space
    implicitHeight: parent ? parent.height : Style.touch
    Rectangle {
        anchors.fill: parent
        radius: Style.radius - 6
        color: root.isOn ? Style.accent : root.pressed ? Style.accentSoft : "transparent"
    }
    Label {
        id: label
        anchors.centerIn: parent
        color: !root.interactableInHierarchy ? Style.disabledText : root.isOn ? Style.textOnAccent : Style.quietText
        bold: true
    }
}
