import QtQuick
import Ui

// Frames something in the live video and says what it is.
Widget {
    Rectangle {
        anchors.fill: parent
        radius: Style.gap / 2
        color: "transparent"
        border { color: Style.accent; width: 4 }
    }
    Rectangle {
        anchors { left: parent.left; bottom: parent.top }
        width: label.implicitWidth + Style.gap
        height: label.implicitHeight
        radius: Style.gap / 2
        color: Style.accent
        visible: label.text !== ""
    }
    Label {
        id: label
        objectName: "target_text"
        anchors { left: parent.left; leftMargin: Style.gap / 2; bottom: parent.top }
        fontSize: Style.small
        color: Style.textOnAccent
    }
}
