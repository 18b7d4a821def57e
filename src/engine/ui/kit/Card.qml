import QtQuick
import Ui

// A rounded sheet that lies on the ground of a screen.
Widget {
    id: root
    property real radius: Style.cardRadius
    property color color: Style.card
    Shadow {
        anchors.fill: parent
        anchors.topMargin: 8
        anchors.bottomMargin: -8
        radius: root.radius
        blur: 28
        color: Style.shadow
    }
    Rectangle {
        anchors.fill: parent
        radius: root.radius
        color: root.color
    }
}
