import QtQuick
import Ui

// Shows how far something has come: a slider that nobody can move.
SliderBase {
    id: root
    property color color: Style.accent
    takesTouches: false
    interactable: false
    implicitWidth: 480
    implicitHeight: 20
    Rectangle {
        anchors.fill: parent
        radius: height / 2
        color: Style.track
        Rectangle {
            width: Math.max(parent.height, parent.width * root.normalizedValue)
            height: parent.height
            radius: height / 2
            visible: root.normalizedValue > 0
            color: root.color
        }
    }
}
