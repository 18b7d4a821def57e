import QtQuick
import Ui

// The button that takes off and lands, in the ring that shows how long it has to be held.
Item {
    implicitWidth: 184
    implicitHeight: 184
    GlassButton {
        property bool flying: false
        objectName: "m_TakeOffButton"
        anchors.centerIn: parent
        width: 136
        height: 136
        glass: Style.accent
        icon: flying ? "UI/Icon2/plane-arrival" : "UI/Icon2/plane-departure"
    }
    Widget {
        objectName: "m_TakeOffProgressPanel"
        anchors.fill: parent
        ProgressRing { objectName: "m_TakeOffProgressImage"; anchors.fill: parent }
        Rectangle {
            anchors { horizontalCenter: parent.horizontalCenter; bottom: parent.top; bottomMargin: Style.gap }
            width: hint.width + 2 * Style.space
            height: 64
            radius: height / 2
            color: Style.glass
            Label { id: hint; anchors.centerIn: parent; text: "Flight.HoldToTakeOff"; color: "white" }
        }
    }
}
