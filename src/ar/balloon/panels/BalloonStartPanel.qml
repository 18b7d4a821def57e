import QtQuick
import Ui

// What the game is about, and then the seconds until it begins.
Widget {
    id: start
    property bool counting: false

    Card {
        anchors.horizontalCenter: parent.horizontalCenter
        y: 244
        width: 820
        height: 500
        visible: !start.counting
        Label {
            anchors { left: parent.left; right: parent.right; top: parent.top; margins: 48 }
            height: 64
            alignment: Qt.AlignCenter
            text: "22101"
            fontSize: Style.title
            bold: true
            bestFit: true
        }
        Label {
            anchors { left: parent.left; right: parent.right; top: parent.top; margins: 48; topMargin: 132 }
            height: 96
            alignment: Qt.AlignCenter
            text: "22102"
            color: Style.quietText
            bestFit: true
        }
        Row {
            anchors.horizontalCenter: parent.horizontalCenter
            y: 240
            spacing: 56
            Repeater {
                model: ["#ff2400", "#fff000", "#55fa35"]
                Picture { width: 104; height: 104; source: "UI/Icon2/balloon"; color: modelData }
            }
        }
        LabelButton {
            objectName: "button_start"
            anchors { horizontalCenter: parent.horizontalCenter; bottom: parent.bottom; bottomMargin: 48 }
            width: 400
            text: "21116"
        }
    }
    Rectangle {
        anchors { horizontalCenter: parent.horizontalCenter; top: parent.top; topMargin: 300 }
        width: 320
        height: 320
        radius: 160
        visible: start.counting
        color: "#d9101c33"
        Label { objectName: "txt_countdown"; anchors.fill: parent; alignment: Qt.AlignCenter; color: "white"; fontSize: 200; bold: true }
    }
}
