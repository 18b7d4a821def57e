import QtQuick
import Ui

// What a game is about, and then the seconds until it begins. Each game adds to the card what it has to show and to
// offer.
Widget {
    id: start
    property bool counting: false
    property alias cardHeight: card.height
    default property alias extras: card.data

    Card {
        id: card
        anchors.horizontalCenter: parent.horizontalCenter
        y: 244
        width: 820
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
    }
    Rectangle {
        anchors { horizontalCenter: parent.horizontalCenter; top: parent.top; topMargin: 300 }
        width: 320
        height: 320
        radius: 160
        visible: start.counting
        color: Style.denseGlass
        Label { objectName: "txt_countdown"; anchors.fill: parent; alignment: Qt.AlignCenter; color: "white"; fontSize: 200; bold: true }
    }
}
