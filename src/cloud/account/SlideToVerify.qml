import QtQuick
import Ui

// A handle to slide all the way to the right: what a person does at once, and a program doesn't.
CustomSliderBase {
    id: root
    property alias text: label.text
    readonly property bool isDone: normalizedValue >= 1
    implicitHeight: Style.touch
    handleLength: height
    Rectangle {
        anchors.fill: parent
        radius: Style.radius
        color: Style.sunken
        border { width: 2; color: Style.line }
        Label {
            id: label
            anchors { fill: parent; leftMargin: root.handleLength + Style.gap; rightMargin: Style.gap }
            alignment: Qt.AlignCenter
            color: Style.quietText
            opacity: 1 - 2 * root.normalizedValue
            bestFit: true
        }
        Rectangle {
            width: handle.x + handle.width
            height: parent.height
            radius: Style.radius
            visible: root.normalizedValue > 0
            color: root.isDone ? "#dcf5e5" : Style.accentSoft
        }
        Rectangle {
            id: handle
            x: (parent.width - width) * root.normalizedValue
            width: root.handleLength
            height: parent.height
            radius: Style.radius
            color: root.isDone ? Style.good : Style.card
            border { width: root.isDone ? 0 : 3; color: Style.accent }
            Picture {
                anchors.centerIn: parent
                width: Style.icon
                height: Style.icon
                source: root.isDone ? "UI/Icon2/check" : "UI/Icon2/chevrons-right"
                color: root.isDone ? Style.textOnAccent : Style.accent
            }
        }
    }
}
