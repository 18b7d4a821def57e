import QtQuick
import Forms
import Ui

DeviceItemBase {
    id: root
    property bool selected: false
    implicitWidth: 580
    implicitHeight: 152
    component Note: Label { fontSize: Style.small; color: root.selected ? "#252636" : "#b3bcd1" }
    Rectangle {
        anchors.fill: parent
        radius: Style.radius
        color: root.selected ? "#86f4de" : root.pressed ? "#33466b" : "#1f2d4a"
    }
    Label {
        objectName: "m_DroneNameText"
        anchors { left: parent.left; right: status.left; top: parent.top; margins: 24; topMargin: 16 }
        height: 48
        bold: true
        bestFit: true
        color: root.selected ? "#252636" : "#fffffe"
    }
    Label {
        id: status
        objectName: "m_DeviceStatusText"
        anchors { right: parent.right; top: parent.top; margins: 24; topMargin: 22 }
        fontSize: Style.small
        color: root.selected ? "#252636" : "#86f4de"
    }
    Note { objectName: "m_SNCodeText"; x: 24; y: 68 }
    Note { objectName: "m_FirmwareVersionText"; x: 24; y: 104 }
}
