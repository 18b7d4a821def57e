import QtQuick
import Ui

// One of several things to do in turn, with buttons that help.
Item {
    property alias number: count.text
    property alias icon: sign.source  // in place of the number
    property alias text: label.text
    default property alias actions: row.data
    width: parent ? parent.width : 0
    height: Style.touch
    Rectangle {
        id: disc
        anchors.verticalCenter: parent.verticalCenter
        width: 64
        height: 64
        radius: 32
        color: Style.accentSoft
        Label { id: count; anchors.centerIn: parent; bold: true; color: Style.accent }
        Picture { id: sign; anchors.centerIn: parent; width: 40; height: 40; visible: source !== ""; color: Style.accent }
    }
    Label {
        id: label
        anchors { left: disc.right; leftMargin: 24; right: row.left; rightMargin: Style.gap }
        height: parent.height
        bestFit: true
    }
    Row { id: row; anchors.right: parent.right; spacing: Style.gap }
}
