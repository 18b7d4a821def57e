import QtQuick
import Ui

// How a button with a caption looks, whatever it does.
Item {
    id: root
    required property ButtonBase button
    property string kind: "primary"  // of a screen's buttons one; or "secondary", "quiet", "danger"
    property alias text: label.text
    property alias labelName: label.objectName
    property alias icon: icon.source
    property alias fontSize: label.fontSize

    readonly property real iconRoom: icon.source === "" ? 0 : Style.icon + Style.gap
    readonly property bool isFilled: kind === "primary" || kind === "danger"
    readonly property color strong: kind === "danger" ? Style.danger : Style.accent
    readonly property color content: !button.interactableInHierarchy ? Style.disabledText : isFilled ? Style.textOnAccent : strong

    anchors.fill: parent
    implicitWidth: Math.max(200, label.implicitWidth + iconRoom + 2 * Style.space)
    implicitHeight: Style.touch
    Rectangle {
        anchors.fill: parent
        radius: Style.radius
        color: {
            if (!root.isFilled) return root.button.pressed ? Style.accentSoft : root.kind === "secondary" ? Style.card : "transparent"
            if (!root.button.interactableInHierarchy) return Style.disabled
            if (!root.button.pressed) return root.strong
            return root.kind === "danger" ? Style.dangerPressed : Style.accentPressed
        }
        border.width: root.kind === "secondary" ? 3 : 0
        border.color: root.button.interactableInHierarchy ? Style.accent : Style.disabled
    }
    Label {
        id: label
        anchors { fill: parent; leftMargin: Style.gap + root.iconRoom; rightMargin: Style.gap }
        alignment: Qt.AlignCenter
        color: root.content
        bold: true
        bestFit: true
    }
    Picture {
        id: icon
        objectName: "icon"
        anchors.verticalCenter: parent.verticalCenter
        x: label.x + (label.width - label.contentWidth) / 2 - width - Style.gap  // before the text
        width: Style.icon
        height: Style.icon
        visible: source !== ""
        color: root.content
    }
}
