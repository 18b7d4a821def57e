import QtQuick
import Ui

// One room of the arena in the list.
Widget {
    id: root
    property bool chosen: false
    sizeDelta: "636x104"
    ButtonBase {
        id: button
        objectName: "m_RoomButton"
        anchors.fill: parent
        Rectangle {
            anchors.fill: parent
            radius: Style.radius
            color: root.chosen || button.pressed ? Style.accentSoft : Style.sunken
            border { width: root.chosen ? 4 : 0; color: Style.accent }
        }
    }
    Picture { id: icon; x: 28; anchors.verticalCenter: parent.verticalCenter; width: Style.icon; height: Style.icon; source: "UI/Icon2/swords"; color: Style.accent }
    Label {
        objectName: "Text"
        anchors { left: icon.right; leftMargin: 24; right: parent.right; rightMargin: 28; verticalCenter: parent.verticalCenter }
        height: 56
        bold: root.chosen
        bestFit: true
    }
}
