import QtQuick
import Ui

// One of the user's projects.
Widget {
    id: root
    property int blockNumber: 0
    property int locationMode: 0  // of a team: 1 base stations, 2 codes on a mat
    property int level: 0         // on which its drone uses it
    property bool hasCloud: false
    property bool isSynchronized: false  // the cloud has it as it is here
    property bool isExporting: false     // the user ticks what to export
    sizeDelta: "592x208"

    ButtonBase {
        id: button
        objectName: "m_SkillButton"
        anchors.fill: parent
        interactable: !root.isExporting
        Rectangle { anchors.fill: parent; radius: Style.cardRadius; color: button.pressed ? Style.accentSoft : Style.card }
        Rectangle {
            id: sign
            anchors { left: parent.left; leftMargin: Style.space; verticalCenter: parent.verticalCenter }
            width: 104
            height: 104
            radius: 52
            color: Style.accentSoft
            Picture { anchors.centerIn: parent; width: 60; height: 60; source: root.locationMode === 0 ? "UI/Icon2/drone" : "UI/Icon2/users"; color: Style.accent }
        }
        Column {
            anchors { left: sign.right; leftMargin: 24; right: parent.right; rightMargin: Style.touch + Style.gap; verticalCenter: parent.verticalCenter }
            Label { objectName: "m_NameText"; width: parent.width; height: 56; fontSize: Style.heading; bold: true; bestFit: true }
            Label { objectName: "m_TimeText"; width: parent.width; height: 40; fontSize: Style.small; bestFit: true; color: Style.quietText }
            Row {
                height: 44
                spacing: 8
                Picture {
                    anchors.verticalCenter: parent.verticalCenter
                    width: 32
                    height: 32
                    visible: root.hasCloud
                    source: root.isSynchronized ? "UI/Icon2/cloud-check" : "UI/Icon2/cloud-off"
                    color: root.isSynchronized ? Style.good : Style.quietText
                }
                Label { objectName: "m_UploadTimeText"; anchors.verticalCenter: parent.verticalCenter; visible: root.hasCloud && text !== ""; fontSize: 20; color: Style.quietText }
                Picture { anchors.verticalCenter: parent.verticalCenter; visible: root.blockNumber > 0; width: 32; height: 32; source: "UI/Icon2/puzzle"; color: Style.quietText }
                Label { anchors.verticalCenter: parent.verticalCenter; visible: root.blockNumber > 0; text: root.blockNumber; fontSize: Style.small; color: Style.quietText }
                Label { anchors.verticalCenter: parent.verticalCenter; visible: root.locationMode > 0; text: root.locationMode === 1 ? "UWB" : "QR"; fontSize: Style.small; color: Style.quietText }
                Picture {
                    anchors.verticalCenter: parent.verticalCenter
                    width: 32
                    height: 32
                    visible: root.level > 0
                    source: "UI/Icon2/trophy"
                    color: [Style.text, "#4b5563", "#b4692b", "#8795a8", "#d99a06", Style.good][root.level]
                }
            }
        }
    }
    IconButton {
        objectName: "m_SettingButton"
        anchors { right: parent.right; rightMargin: 20; verticalCenter: parent.verticalCenter }
        icon: "UI/Icon2/dots-vertical"
        background: Style.card
    }
    Checkbox {
        objectName: "m_SkillToggle"
        anchors { right: parent.right; rightMargin: 40; verticalCenter: parent.verticalCenter }
        active: root.isExporting
    }
}
