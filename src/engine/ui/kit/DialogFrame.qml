import QtQuick
import Ui

// A dialog over a dimmed screen: what it holds lies on a card under its title.
Widget {
    id: root
    property alias title: title.text
    property alias titleName: title.objectName
    property size cardSize: Qt.size(960, 560)
    default property alias contents: card.data
    anchorMin: Qt.point(0, 0)
    anchorMax: Qt.point(1, 1)
    takesTouches: true
    Backdrop {}
    Card {
        id: card
        sizeDelta: root.cardSize
        Label {
            id: title
            anchorMin: Qt.point(0, 1)
            anchorMax: Qt.point(1, 1)
            pivot: Qt.point(0.5, 1)
            anchoredPosition: Qt.point(0, -40)
            sizeDelta: Qt.size(-160, 64)
            alignment: Qt.AlignCenter
            fontSize: Style.title
            bold: true
            bestFit: true
            smallestSize: Style.body
            largestSize: Style.title
        }
    }
}
