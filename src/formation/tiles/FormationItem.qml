import QtQuick
import Ui

// A drone of a swarm: its number, whether it is ready, and its battery.
Widget {
    id: root
    property bool selected: false
    property int readiness: 0  // 0 no drone, 1 ready, 2 not ready
    readonly property bool hasDrone: readiness > 0
    readonly property color tone: readiness === 1 ? Style.good : Style.danger
    implicitWidth: 208
    implicitHeight: 128

    ButtonBase {
        id: button
        objectName: "m_BackgroundButton"
        anchors.fill: parent
        interactable: root.hasDrone
        Rectangle {
            anchors.fill: parent
            radius: Style.radius
            color: !root.hasDrone ? "transparent" : button.pressed || root.selected ? Style.accentSoft : Style.card
            border.width: root.selected ? 5 : root.hasDrone ? 2 : 3
            border.color: root.selected ? Style.accent : Style.line
        }
        Picture {
            anchors.centerIn: parent
            width: 56
            height: 56
            visible: !root.hasDrone
            source: "UI/Icon2/drone"
            color: Style.track
        }
        Label {
            objectName: "m_PlaneIdText"
            anchors { left: parent.left; leftMargin: 24; right: status.left; rightMargin: 8; top: parent.top; bottom: battery.top }
            fontSize: root.height > 180 ? 84 : Style.title
            bestFit: true
            bold: true
        }
        Rectangle {
            id: status
            anchors { right: parent.right; top: parent.top; margins: 16 }
            width: 44
            height: 44
            radius: 22
            visible: root.hasDrone
            color: root.tone
            Picture {
                anchors.centerIn: parent
                width: 30
                height: 30
                source: root.readiness === 1 ? "UI/Icon2/check" : "UI/Icon2/alert-triangle"
                color: Style.textOnAccent
            }
        }
        BatteryStrip {
            id: battery
            anchors { left: parent.left; right: parent.right; bottom: parent.bottom; margins: 16 }
            visible: root.hasDrone
        }
    }
}
