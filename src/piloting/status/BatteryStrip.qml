import QtQuick
import Ui

// A battery as a strip with its percentage, for a BatteryGauge. The colours are bright: they need a dark ground.
Rectangle {
    implicitWidth: 176
    implicitHeight: 40
    radius: 12
    color: "#1c2a40"
    Picture {
        id: frame
        objectName: "m_PowerBackground"
        x: 10
        width: 48
        height: parent.height
        source: "UI/Icon2/battery"
    }
    Label {
        objectName: "m_PowerText"
        anchors { left: frame.right; leftMargin: 8; verticalCenter: parent.verticalCenter }
        width: 48
        fontSize: Style.small
        bold: true
        color: "white"
    }
    Rectangle {
        anchors { left: frame.right; leftMargin: 64; right: parent.right; rightMargin: 14; verticalCenter: parent.verticalCenter }
        height: 12
        radius: 6
        color: "#40ffffff"
        Picture { objectName: "m_PowerImage"; anchors.fill: parent }
    }
}
