import QtQuick
import Forms
import Ui

GuideSheet {
    id: root
    property int wait: 0  // seconds until the drone may look again
    property bool linked: true
    property bool empty: true
    title: "DroneWifi.Channel"
    closeName: "m_ReturnButton"
    Label { objectName: "m_PilotNameText"; height: 56; bold: true }
    Label { objectName: "m_BandText"; anchors { right: refresh.left; rightMargin: Style.space } height: Style.touch; color: Style.quietText }
    LabelButton {
        id: refresh
        objectName: "m_RefreshButton"
        anchors { right: parent.right; rightMargin: Style.space }
        width: 120
        kind: "secondary"
        icon: root.wait ? "" : "UI/Icon2/refresh"
        text: root.wait ? root.wait : ""
    }
    Label { id: hint; y: 56; visible: !root.empty; text: "DroneWifi.LongBar"; fontSize: Style.small; color: Style.quietText }
    Label { id: diagnosis; objectName: "m_BestChannelStrengthText"; anchors { left: parent.left; right: parent.right; rightMargin: Style.space; top: hint.bottom } fontSize: Style.small; color: Style.quietText }
    Widget {
        anchors { fill: parent; topMargin: diagnosis.y + diagnosis.height + Style.gap }
        EmptyState { anchors.centerIn: parent; visible: root.empty; icon: "UI/Icon2/wifi-off"; title: root.linked ? "DroneWifi.NoChannels" : "90019" }
        ScrollView {
            objectName: "m_ChannelScrollView"
            anchorMin: "0,0"
            anchorMax: "1,1"
            sizeDelta: "0x0"
            clip: true
            WidgetTemplate { ChannelInfoItem {} }
        }
    }
    Widget {
        objectName: "m_RefreshingPanel"
        anchors.fill: parent
        takesTouches: true
        Rectangle { anchors.fill: parent; color: Style.card }
        Column {
            anchors.centerIn: parent
            width: parent.width
            spacing: Style.space
            Spinner { anchors.horizontalCenter: parent.horizontalCenter }
            Label { width: parent.width; text: "DroneWifi.Surveying"; alignment: Qt.AlignCenter }
        }
    }
    Widget {
        objectName: "m_SwitchChannelDialog"
        active: false
        anchors.fill: parent
        takesTouches: true
        Rectangle { anchors.fill: parent; color: Style.card }
        Column {
            anchors.centerIn: parent
            width: parent.width
            spacing: Style.space
            Spinner { objectName: "m_SwitchChannelLoadingImage"; anchors.horizontalCenter: parent.horizontalCenter }
            component Result: Rectangle {
                property alias icon: sign.source
                anchors.horizontalCenter: parent.horizontalCenter
                width: 120
                height: 120
                radius: 60
                Picture { id: sign; anchors.centerIn: parent; width: 64; height: 64 }
            }
            Widget { objectName: "m_SwitchChannelSuccessImage"; width: parent.width; implicitHeight: 120; Result { color: Style.good; icon: "UI/Icon2/check" } }
            Widget { objectName: "m_SwitchChannelFailureImage"; width: parent.width; implicitHeight: 120; Result { color: Style.danger; icon: "UI/Icon2/alert-triangle" } }
            Label { objectName: "m_SwitchChannelDescriptionText"; width: parent.width; alignment: Qt.AlignCenter; fontSize: Style.heading; bold: true }
            LabelButton { objectName: "m_ConfirmSwitchChannelDialogButton"; anchors.horizontalCenter: parent.horizontalCenter; width: 280; text: "90002" }
        }
    }
}
