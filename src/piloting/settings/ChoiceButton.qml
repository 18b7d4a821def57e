import QtQuick
import Ui

// One button of a ChoiceRow, with a text or an icon.
ButtonBase {
    id: root
    property bool chosen: false
    property alias text: label.text
    property alias icon: icon.source
    readonly property color content: !interactableInHierarchy ? Style.disabledText : chosen ? Style.textOnAccent : Style.quietText
    implicitWidth: Math.max(132, label.implicitWidth + 48)
    implicitHeight: Style.touch - 12
    Rectangle {
        anchors.fill: parent
        radius: Style.radius - 6
        color: !root.chosen ? root.pressed ? Style.accentSoft : "transparent"
             : root.interactableInHierarchy ? Style.accent : Style.disabled
    }
    Label { id: label; anchors.centerIn: parent; color: root.content; bold: true }
    Picture { id: icon; anchors.centerIn: parent; width: Style.icon; height: Style.icon; visible: source !== ""; color: root.content }
}
