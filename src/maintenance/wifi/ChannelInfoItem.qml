import QtQuick
import Ui

// A Wi-Fi channel, how well it can be used, and the way to it.
Widget {
    id: root
    property int channel: 1
    property real strength: 0  // 0 to 1
    property bool isInUse: false
    sizeDelta: "1256x88"
    Label { x: Style.gap; width: 100; height: parent.height; text: root.channel; bold: true }
    ProgressBar {
        objectName: "m_ChannelStrengthImage"
        anchors { left: parent.left; leftMargin: 132; right: choose.left; rightMargin: Style.space; verticalCenter: parent.verticalCenter }
        height: 28
        value: root.strength
        color: root.strength >= 0.6 ? Style.good : root.strength >= 0.4 ? Style.warning : Style.danger
    }
    LabelButton {
        id: choose
        objectName: "m_ChannelSelectButton"
        anchors { right: parent.right; verticalCenter: parent.verticalCenter }
        width: 280
        height: Style.touch - 8
        visible: !root.isInUse
        kind: "secondary"
        text: "11314"
    }
    Rectangle {
        anchors.fill: choose
        radius: Style.radius
        visible: root.isInUse
        color: Style.good
        Picture { anchors.centerIn: parent; width: Style.icon; height: Style.icon; source: "UI/Icon2/check" }
    }
}
