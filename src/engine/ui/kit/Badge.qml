import QtQuick
import Ui

// A small count or word on a corner of something.
Widget {
    id: root
    property alias text: label.text
    property alias labelName: label.objectName
    property color color: Style.danger
    implicitWidth: Math.max(height, label.implicitWidth + 20)
    implicitHeight: 40
    Rectangle {
        anchors.fill: parent
        radius: height / 2
        color: root.color
    }
    Label {
        id: label
        anchors.centerIn: parent
        fontSize: Style.small
        bold: true
        color: Style.textOnAccent
    }
}
