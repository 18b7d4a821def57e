import QtQuick
import Ui

// The way back, and the name of a screen that lies over a world.
Item {
    property alias text: heading.text
    property alias leadsBack: back.leadsBack
    x: 48
    y: 32
    width: card.x + card.width
    height: Style.touch
    BackButton { id: back; x: 0; y: 0; background: Style.card }
    Rectangle {
        id: card
        anchors { left: back.right; leftMargin: Style.space }
        width: heading.implicitWidth + 2 * Style.space
        height: parent.height
        radius: height / 2
        color: Style.card
        Label { id: heading; anchors.centerIn: parent; fontSize: Style.title; bold: true }
    }
}
