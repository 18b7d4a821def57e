import QtQuick
import Ui

// A drone of a swarm: its number, whether it is ready, and its battery.
Widget {
    id: root
    property bool selected: false
    property int readiness: 0  // 0 no drone, 1 ready, 2 not ready, 3 ready but for the show
    readonly property bool hasDrone: readiness > 0
    readonly property bool isLarge: height > 180
    readonly property color tone: [Style.track, Style.good, Style.danger, Style.quietText][readiness]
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
            anchors { horizontalCenter: parent.horizontalCenter; verticalCenter: root.hasDrone ? number.verticalCenter : parent.verticalCenter }
            width: root.hasDrone ? root.height * 0.45 : 56
            height: width
            visible: !root.hasDrone || (root.isLarge && number.x + number.implicitWidth < x)
            source: "UI/Icon2/drone"
            color: !root.hasDrone ? Style.track : root.selected ? Style.card : Style.accentSoft
        }
        Label {
            id: number
            objectName: "m_PlaneIdText"
            anchors { left: parent.left; leftMargin: 24; right: status.left; rightMargin: 8; top: parent.top; bottom: battery.top }
            fontSize: root.isLarge ? 84 : Style.title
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
                source: "UI/Icon2/" + ["drone", "check", "alert-triangle", "upload"][root.readiness]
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
