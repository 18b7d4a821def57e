import QtQuick
import Forms
import Ui

// A base station: what it tells of itself, and a button for another number.
Widget {
    id: root
    property bool online: false
    property bool healthy: false
    property bool on: false
    readonly property color tone: !online ? Style.disabledText : healthy ? Style.good : Style.danger
    implicitWidth: 1824
    implicitHeight: 152
    Rectangle { anchors.fill: parent; radius: Style.radius; color: Style.card; border { width: 3; color: root.online && !root.healthy ? Style.danger : Style.line } }
    Rectangle {
        x: 32
        anchors.verticalCenter: parent.verticalCenter
        width: 88
        height: 88
        radius: 44
        color: root.tone
        Label { objectName: "m_StationIDText"; anchors.centerIn: parent; fontSize: Style.title; bold: true; color: Style.textOnAccent }
    }
    Picture { id: power; objectName: "m_StationSwitchButton"; x: 144; anchors.verticalCenter: parent.verticalCenter; width: Style.icon; height: Style.icon; source: "UI/Icon2/power"; color: root.on ? Style.accent : Style.track }
    BatteryStrip { id: battery; x: 216; anchors.verticalCenter: parent.verticalCenter }

    component Fact: Label { width: parent.width; height: 44; bestFit: true }
    Column {
        anchors { left: battery.right; leftMargin: Style.space; verticalCenter: parent.verticalCenter }
        width: (modify.x - x - 2 * Style.space - 220) / 2
        Fact { objectName: "m_HardwareVersionText" }
        Fact { objectName: "m_SoftwareVersionText" }
    }
    Column {
        anchors { right: position.left; rightMargin: Style.gap; verticalCenter: parent.verticalCenter }
        width: (modify.x - battery.x - battery.width - 3 * Style.space - 220) / 2
        Fact { objectName: "m_WiFiBandText" }
        Fact { objectName: "m_UUIDNameText"; fontSize: Style.small; color: Style.quietText }
    }
    Label { id: position; objectName: "m_PositionText"; anchors { right: modify.left; rightMargin: Style.space; verticalCenter: parent.verticalCenter } width: 180; fontSize: Style.small; color: Style.quietText }
    LabelButton { id: modify; objectName: "m_ModifyIDButton"; anchors { right: parent.right; rightMargin: 32; verticalCenter: parent.verticalCenter } width: 388; kind: "secondary"; icon: "UI/Icon2/pencil"; text: "63207" }
}
