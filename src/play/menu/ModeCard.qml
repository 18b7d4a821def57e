import QtQuick
import Ui

// One of a few things to begin: a big sign, its name, and what it is about.
ButtonBase {
    id: root
    property alias icon: icon.source
    property alias title: title.text
    property alias hint: hint.text
    height: 420
    scale: pressed ? 0.97 : 1
    Behavior on scale { NumberAnimation { duration: Style.quick } }
    Card { anchors.fill: parent; color: root.pressed ? Style.accentSoft : Style.card }
    Rectangle {
        anchors { horizontalCenter: parent.horizontalCenter; top: parent.top; topMargin: 40 }
        width: 144
        height: 144
        radius: 72
        color: Style.accent
        Picture { id: icon; anchors.centerIn: parent; width: 84; height: 84 }
    }
    Label {
        id: title
        anchors { left: parent.left; right: parent.right; top: parent.top; topMargin: 212; margins: 24 }
        height: 60
        alignment: Qt.AlignCenter
        fontSize: Style.heading
        bold: true
        bestFit: true
    }
    Label {
        id: hint
        anchors { left: parent.left; right: parent.right; top: title.bottom; margins: 32; topMargin: 8 }
        height: 100
        alignment: Qt.AlignHCenter | Qt.AlignTop
        bestFit: true
        color: Style.quietText
    }
}
