import QtQuick
import Ui

// One game that an arena offers.
ButtonBase {
    id: root
    property bool chosen: false
    width: 340
    height: 320
    Card { anchors { fill: parent; margins: 12 } color: root.chosen || root.pressed ? Style.accentSoft : Style.card }
    Rectangle {
        anchors { fill: parent; margins: 12 }
        radius: Style.cardRadius
        color: "transparent"
        border { width: root.chosen ? 5 : 0; color: Style.accent }
    }
    Rectangle {
        anchors { horizontalCenter: parent.horizontalCenter; top: parent.top; topMargin: 48 }
        width: 120
        height: 120
        radius: 60
        color: Style.accent
        Picture { anchors.centerIn: parent; width: 68; height: 68; source: "UI/Icon2/trophy" }
    }
    Label {
        objectName: "Text"
        anchors { left: parent.left; right: parent.right; bottom: parent.bottom; margins: 36 }
        height: 84
        alignment: Qt.AlignCenter
        bold: true
        bestFit: true
    }
}
