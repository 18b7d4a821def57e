import QtQuick
import Ui

// Fills a place where there is nothing to show yet: says why, and what to do.
Widget {
    id: root
    property alias icon: icon.source
    property alias title: title.text
    property alias hint: hint.text
    property color color: Style.accent
    property color background: Style.accentSoft
    default property alias actions: actions.data
    implicitWidth: 640
    implicitHeight: column.height
    Column {
        id: column
        anchors.centerIn: parent
        width: parent.width
        spacing: Style.gap
        Rectangle {
            anchors.horizontalCenter: parent.horizontalCenter
            width: 120
            height: 120
            radius: 60
            color: root.background
            Picture {
                id: icon
                anchors.centerIn: parent
                width: 60
                height: 60
                source: "UI/Icon2/inbox"
                color: root.color
            }
        }
        Label {
            id: title
            width: parent.width
            alignment: Qt.AlignCenter
            fontSize: Style.heading
            bold: true
        }
        Label {
            id: hint
            width: parent.width
            visible: text !== ""
            alignment: Qt.AlignCenter
            color: Style.quietText
        }
        Row {
            id: actions
            anchors.horizontalCenter: parent.horizontalCenter
            spacing: Style.gap
        }
    }
}
