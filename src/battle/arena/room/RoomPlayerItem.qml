import QtQuick
import Ui

// A seat of the arena's room. A free one can be taken with a click, where players choose their seats.
Widget {
    id: root
    property int number: 1
    property color camp
    property bool taken: false
    property bool own: false
    property bool choosable: false

    ButtonBase {
        id: seat
        objectName: "MoveSeatButton"
        anchors.fill: parent
        interactable: root.choosable && !root.taken
        Rectangle {
            anchors.fill: parent
            radius: Style.radius
            color: root.own || seat.pressed ? Style.accentSoft : Style.sunken
            border { width: root.own ? 4 : 0; color: Style.accent }
        }
    }
    Rectangle {
        id: disc
        x: 20
        anchors.verticalCenter: parent.verticalCenter
        width: 64
        height: 64
        radius: 32
        color: root.taken ? root.camp : Style.track
        Label { objectName: "Number_Text"; anchors.centerIn: parent; text: root.number; bold: true; color: "white" }
    }
    Label {
        anchors { left: disc.right; leftMargin: 20; right: parent.right; rightMargin: 20; verticalCenter: parent.verticalCenter }
        height: 56
        visible: !root.taken
        text: "Arena.FreeSeat"
        bestFit: true
        color: seat.interactableInHierarchy ? Style.accent : Style.disabledText
    }
    Column {
        anchors { left: disc.right; leftMargin: 20; right: marks.left; rightMargin: 8; verticalCenter: parent.verticalCenter }
        visible: root.taken
        Label { objectName: "Name_Text"; width: parent.width; height: 48; bold: true; bestFit: true }
        Label { objectName: "Lv_Text"; width: parent.width; height: 36; fontSize: Style.small; color: Style.quietText }
    }
    Row {
        id: marks
        anchors { right: parent.right; rightMargin: 20; verticalCenter: parent.verticalCenter }
        spacing: 12
        Picture { objectName: "Host_Mark"; width: Style.icon; height: Style.icon; source: "UI/Icon2/key"; color: "#d97706" }
        Picture { objectName: "Ready_Icon"; width: Style.icon; height: Style.icon; source: "UI/Icon2/check"; color: Style.good }
    }
}
