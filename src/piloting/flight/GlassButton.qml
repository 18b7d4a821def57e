import QtQuick
import Ui

// A button of dark glass that reads well over any picture: round with an icon, wider with its name under it.
ButtonBase {
    id: root
    property alias icon: icon.source
    property alias text: label.text
    property alias labelName: label.objectName
    property color glass: Style.glass
    property color content: "white"
    property color labelColor: content
    property bool lit: false  // by its key
    readonly property bool isDown: pressed || lit
    readonly property bool hasText: text !== ""

    implicitWidth: hasText ? 128 : Style.touch
    implicitHeight: hasText ? 104 : Style.touch
    opacity: interactableInHierarchy ? 1 : 0.5
    Rectangle {
        anchors.fill: parent
        radius: root.hasText ? Style.radius : height / 2
        color: root.isDown ? Style.accent : root.glass
    }
    Picture {
        id: icon
        visible: source !== ""
        anchors { horizontalCenter: parent.horizontalCenter; top: parent.top; topMargin: root.hasText ? 14 : (parent.height - height) / 2 }
        width: Style.icon
        height: Style.icon
        color: root.isDown ? "white" : root.content
    }
    Label {
        id: label
        anchors { left: parent.left; right: parent.right; bottom: parent.bottom; margins: 6 }
        height: 36
        visible: root.hasText
        alignment: Qt.AlignCenter
        fontSize: Style.small
        bestFit: true
        color: root.isDown ? "white" : root.labelColor
    }
}
