import QtQuick
import Ui

Widget {
    component Caption: Label { fontSize: Style.small; color: Style.quietText }

    DialogFrame {
        title: "Profile.Title"
        cardSize: Qt.size(1120, 720)
        IconButton {
            objectName: "m_CloseButton"
            anchors { right: parent.right; top: parent.top; margins: 28 }
            icon: "UI/Icon2/x"
        }
        ButtonBase {
            id: portrait
            objectName: "m_ModifyUserIconButton"
            x: 64
            y: 160
            width: 300
            height: 312
            Rectangle {
                anchors.horizontalCenter: parent.horizontalCenter
                width: 256
                height: 256
                radius: 128
                color: Style.accentSoft
                Picture { anchors.centerIn: parent; width: 140; height: 140; visible: !icon.hasImage; source: "UI/Icon2/user"; color: Style.accent }
                RawImage { id: icon; objectName: "m_UserIconImage"; anchors.fill: parent }
                Rectangle {
                    anchors { right: parent.right; bottom: parent.bottom }
                    width: 72
                    height: 72
                    radius: 36
                    color: portrait.pressed ? Style.accentPressed : Style.accent
                    border { width: 5; color: Style.card }
                    Picture { anchors.centerIn: parent; width: 36; height: 36; source: "UI/Icon2/pencil" }
                }
            }
            Caption { anchors { horizontalCenter: parent.horizontalCenter; bottom: parent.bottom } text: "Profile.ChangePicture" }
        }
        Column {
            id: fields
            anchors { left: portrait.right; leftMargin: 56; right: parent.right; rightMargin: 64; top: portrait.top }
            spacing: 12
            Caption { text: "Profile.Nickname" }
            InputField { objectName: "m_NicknameInputField"; width: parent.width; next: confirm }
            Item { width: 1; height: 8 }
            Caption { text: "Profile.Sex" }
            ButtonBase {
                id: sex
                objectName: "m_ModifyUserSexButton"
                width: parent.width
                height: Style.touch
                Rectangle {
                    anchors.fill: parent
                    radius: Style.radius
                    color: sex.pressed ? Style.accentSoft : Style.sunken
                    border { width: 2; color: Style.line }
                }
                Label { objectName: "m_SexText"; anchors { fill: parent; leftMargin: 24 } }
                Picture {
                    anchors { right: parent.right; rightMargin: 20; verticalCenter: parent.verticalCenter }
                    width: Style.icon
                    height: Style.icon
                    source: "UI/Icon2/chevron-down"
                    color: Style.quietText
                }
            }
        }
        TipRow { anchors { left: parent.left; right: parent.right; bottom: buttons.top; margins: 64; bottomMargin: Style.gap } }
        Widget { anchors { fill: parent; topMargin: 136 } takesTouches: true; active: confirm.busy }
        Row {
            id: buttons
            anchors { right: parent.right; bottom: parent.bottom; rightMargin: 64; bottomMargin: 48 }
            spacing: Style.gap
            LabelButton { objectName: "m_CancelButton"; width: 280; kind: "secondary"; text: "90001" }
            LabelButton { id: confirm; objectName: "m_ConfirmButton"; width: 280; text: "30222" }
        }

        // Over the whole screen, so that a press beside it closes it.
        ButtonBase {
            objectName: "m_CloseModifyUserSexPanelButton"
            anchors.fill: parent
            active: choice.active
        }
        Card {
            id: choice
            objectName: "m_ModifyUserSexPanel"
            anchors { left: fields.left; right: fields.right; top: fields.bottom; topMargin: 8; leftMargin: -2; rightMargin: -2 }  // over all of the buttons below
            height: 2 * Style.touch + 40
            active: false
            takesTouches: true
            Column {
                x: 24
                y: 20
                width: parent.width - 48
                RadioButton { objectName: "m_MaleToggle"; width: parent.width; text: "11008" }
                RadioButton { objectName: "m_FemaleToggle"; width: parent.width; text: "11009" }
            }
        }
    }
    AvatarPanel { objectName: "m_ModifyUserIconPanel"; active: false }
}
