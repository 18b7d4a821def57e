import QtQuick
import Ui

// The slider of EmergencyStop, on a card of its own.
CustomSlider {
    id: slider
    property real rim: Style.space
    objectName: "m_LockSlider"
    width: 640
    height: 112
    color: Style.danger
    Widget {  // a finger that lands on its rim slides, too, and takes no stick
        z: -1
        anchors { fill: parent; leftMargin: -slider.rim; rightMargin: -slider.rim }
        takesTouches: true
        Rectangle { anchors.fill: parent; radius: height / 2; color: Style.card }
    }
}
