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
    property bool busy: false  // with what it was pressed for; it keeps its colours then

    readonly property real iconRoom: icon.source === "" ? 0 : Style.icon + Style.gap
    readonly property bool isFilled: kind === "primary" || kind === "danger"
    readonly property bool isOff: !busy && !button.interactableInHierarchy
    readonly property color strong: kind === "danger" ? Style.danger : Style.accent
    readonly property color content: isOff ? Style.disabledText : isFilled ? Style.textOnAccent : strong

    anchors.fill: parent
    implicitWidth: Math.max(200, label.implicitWidth + iconRoom + 2 * Style.space)
    implicitHeight: Style.touch
    Rectangle {
        anchors.fill: parent
        radius: Style.radius
        color: {
            if (!root.isFilled) return root.button.pressed ? Style.accentSoft : root.kind === "secondary" ? Style.card : "transparent"
            if (root.isOff) return Style.disabled
            if (!root.button.pressed) return root.strong
            return root.kind === "danger" ? Style.dangerPressed : Style.accentPressed
        }
        border.width: root.kind === "secondary" ? 3 : 0
        border.color: root.isOff ? Style.disabled : Style.accent
    }
    Label {
        id: label
        anchors { fill: parent; leftMargin: Style.gap + root.iconRoom; rightMargin: Style.gap }
        visible: !root.busy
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
        visible: source !== "" && !root.busy
        color: root.content
    }
    Loader {
        anchors.centerIn: parent
        active: root.busy
        sourceComponent: Spinner { width: Style.icon; height: Style.icon; color: root.content }
    }
}
