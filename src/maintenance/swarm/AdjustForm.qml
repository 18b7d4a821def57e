import QtQuick
import Forms
import Ui

Widget {
    takesTouches: true
    Ground {}

    component AdjustTab: ButtonBase {
        id: tab
        property bool chosen: false
        property alias icon: icon.source
        property alias text: label.text
        width: (tabs.width - 4 * tabs.spacing) / 5
        height: Style.touch
        Rectangle {
            anchors.fill: parent
            radius: Style.radius
            color: tab.chosen ? Style.accent : tab.pressed ? Style.accentSoft : Style.card
        }
        Picture {
            id: icon
            x: 24
            anchors.verticalCenter: parent.verticalCenter
            width: Style.icon
            height: Style.icon
            color: tab.chosen ? Style.textOnAccent : Style.accent
        }
        Label {
            id: label
            anchors { left: icon.right; leftMargin: Style.gap; right: parent.right; rightMargin: Style.gap; top: parent.top; bottom: parent.bottom }
            alignment: Qt.AlignVCenter
            bestFit: true
            bold: true
            color: tab.chosen ? Style.textOnAccent : Style.text
        }
    }
    component AdjustAction: LabelButton {
        width: 310
        height: 104
        kind: "secondary"
    }
    component AdjustActions: Widget {
        default property alias actions: row.data
        anchors { right: parent.right; bottom: parent.bottom }
        width: row.width
        height: 104
        active: false
        Row { id: row; spacing: Style.gap }
    }

    Widget {
        objectName: "m_SafeAreaPanel"
        anchors.fill: parent

        BackButton { id: back }
        Row {
            id: tabs
            anchors { left: back.right; leftMargin: Style.space; right: parent.right; rightMargin: 48; top: back.top }
            spacing: 12
            AdjustTab { objectName: "m_AdjustFlightButton"; icon: "UI/Icon2/plane-departure"; text: "Adjust.Flight" }
            AdjustTab { objectName: "m_AdjustLightButton"; icon: "UI/Icon2/bulb"; text: "Formation.Light" }
            AdjustTab { objectName: "m_AdjustPlaneIdButton"; icon: "UI/Icon2/tag"; text: "Adjust.Numbers" }
            AdjustTab { objectName: "m_AdjustDanceButton"; icon: "UI/Icon2/battery-1"; text: "Adjust.AutoLand" }
            AdjustTab { objectName: "m_AdjustUpgradeButton"; icon: "UI/Icon2/cpu"; text: "Settings.Firmware" }
        }

        Item {
            anchors { left: parent.left; right: parent.right; top: back.bottom; bottom: parent.bottom; leftMargin: 48; rightMargin: 48; topMargin: 28; bottomMargin: 32 }

            Widget {
                objectName: "m_FormationItemsRectTransform"
                anchors.fill: parent
                SwarmTileGrid { anchors { fill: parent; bottomMargin: 104 + 28 } }
                AdjustAction {
                    property bool allSelected: false
                    objectName: "m_SelectAllButton"
                    anchors.bottom: parent.bottom
                    kind: "quiet"
                    icon: allSelected ? "UI/Icon2/x" : "UI/Icon2/list-check"
                    text: allSelected ? "62007" : "62006"
                }
            }
            AdjustActions {
                objectName: "m_AdjustFlightPanel"
                active: true
                AdjustAction { objectName: "m_FlyDanceButton"; width: 400; icon: "UI/Icon2/clock"; text: "Adjust.TakeOffTogether" }
                AdjustAction { objectName: "m_HoverButton"; width: 400; kind: "primary"; icon: "UI/Icon2/plane-departure"; text: "Adjust.Hover" }
                AdjustAction { objectName: "m_AllLandButton"; width: 400; kind: "danger"; icon: "UI/Icon2/plane-arrival"; text: "Adjust.LandAll" }
            }
            AdjustActions {
                objectName: "m_AdjustLightPanel"
                AdjustAction { objectName: "m_LightOffButton"; icon: "UI/Icon2/moon"; text: "Settings.Off" }
                AdjustAction { objectName: "m_LightOnButton"; icon: "UI/Icon2/bulb"; text: "Adjust.Green" }
                AdjustAction { objectName: "m_ColorfulButton"; icon: "UI/Icon2/sparkles"; text: "Adjust.Colorful" }
                AdjustAction { objectName: "m_NumberButton"; width: 400; kind: "primary"; icon: "UI/Icon2/eye"; text: "Adjust.BlinkInTurn" }
            }
            AdjustPlaneIdPanel { objectName: "m_AdjustPlaneIdPanel"; anchors.fill: parent; active: false }
            AdjustUpgradePanel { objectName: "m_AdjustUpgradePanel"; anchors.fill: parent; active: false }
            Widget {
                objectName: "m_AdjustDancePanel"
                anchors.fill: parent
                active: false
                Card {
                    anchors.horizontalCenter: parent.horizontalCenter
                    y: 40
                    width: Math.min(1200, parent.width)
                    height: landing.height + 80
                    Column {
                        id: landing
                        x: 48
                        y: 28
                        width: parent.width - x
                        spacing: Style.space
                        SettingRow { icon: "UI/Icon2/arrow-bar-to-down"; title: "Settings.LandOnLowBattery"; Toggle { objectName: "m_AutoLandButton" } }
                        Label { width: parent.width - 48; color: Style.quietText; text: "Adjust.AutoLandHint" }
                    }
                }
            }
        }
    }

    DialogFrame {
        id: dealing
        property bool success: false
        objectName: "m_UpdatePlaneIDPanel"
        active: false
        title: success ? "62306" : "62305"
        cardSize: "880x500"
        Spinner { anchors.centerIn: parent; width: 120; height: 120; visible: !dealing.success }
        Rectangle {
            anchors.centerIn: parent
            width: 120
            height: 120
            radius: 60
            visible: dealing.success
            color: Style.good
            Picture { anchors.centerIn: parent; width: 76; height: 76; source: "UI/Icon2/check"; color: Style.textOnAccent }
        }
        LabelButton {
            objectName: "m_CancelButton"
            anchors { horizontalCenter: parent.horizontalCenter; bottom: parent.bottom; bottomMargin: 48 }
            width: 320
            kind: "secondary"
            visible: !dealing.success
            text: "90001"
        }
        LabelButton {
            objectName: "m_ConfirmButton"
            anchors { horizontalCenter: parent.horizontalCenter; bottom: parent.bottom; bottomMargin: 48 }
            width: 320
            visible: dealing.success
            text: "90002"
        }
    }
}
