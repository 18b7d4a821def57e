import QtQuick
import Ui

// A line of the settings: what it is about, and at its end what changes it.
Widget {
    property alias icon: icon.source
    property alias title: title.text
    default property alias controls: controls.data
    width: parent ? parent.width : 0
    implicitWidth: 1200
    implicitHeight: 116
    Picture {
        id: icon
        anchors.verticalCenter: parent.verticalCenter
        width: Style.icon
        height: Style.icon
        color: Style.accent
    }
    Label {
        id: title
        anchors {
            left: icon.right; leftMargin: 24
            right: controls.left; rightMargin: Style.gap
            verticalCenter: parent.verticalCenter
        }
    }
    Row {
        id: controls
        anchors { right: parent.right; rightMargin: Style.space; verticalCenter: parent.verticalCenter }
        spacing: Style.gap
    }
    Rectangle {
        anchors { left: parent.left; right: parent.right; rightMargin: Style.space; bottom: parent.bottom }
        height: 2
        color: Style.line
    }
}
