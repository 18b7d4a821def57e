import QtQuick
import Ui

// How a slider looks, whatever moves it.
Item {
    id: root
    required property SliderBase slider
    property color color: Style.accent
    readonly property bool vertical: slider.vertical
    readonly property color shown: slider.interactableInHierarchy ? color : Style.disabledText
    anchors.fill: parent
    implicitWidth: vertical ? Style.touch : 480
    implicitHeight: vertical ? 480 : Style.touch
    Rectangle {
        anchors.centerIn: parent
        width: root.vertical ? 14 : parent.width
        height: root.vertical ? parent.height : 14
        radius: 7
        color: root.slider.interactableInHierarchy ? Style.track : Style.disabled
        Rectangle {
            anchors.bottom: parent.bottom
            width: root.vertical ? 14 : handle.x + handle.width / 2
            height: root.vertical ? parent.height - handle.y - handle.height / 2 : 14
            radius: 7
            color: root.shown
        }
    }
    Rectangle {
        id: handle
        x: root.vertical ? (parent.width - width) / 2 : (parent.width - width) * root.slider.normalizedValue
        y: root.vertical ? (parent.height - height) * (1 - root.slider.normalizedValue) : (parent.height - height) / 2
        width: root.slider.handleLength
        height: root.slider.handleLength
        radius: width / 2
        color: Style.card
        border.width: root.slider.pressed ? 10 : 5
        border.color: root.shown
    }
}
