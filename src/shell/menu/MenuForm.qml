import QtQuick
import Ui

// Two bars at the edges of the screen; the drone in its room shows between them.
Widget {
    id: form
    property real away: 0  // how far the bars have left the screen, 0 to 1

    component PlayButton: ButtonBase {
        id: playButton
        property alias icon: playIcon.source
        property alias text: playLabel.text
        width: Math.min(264, (playModes.width - 5 * playModes.spacing) / 6)
        height: 196
        scale: pressed ? 0.96 : 1
        Behavior on scale { NumberAnimation { duration: Style.quick } }
        Card { anchors.fill: parent; color: playButton.pressed ? Style.accentSoft : Style.card }
        Rectangle {
            anchors { horizontalCenter: parent.horizontalCenter; top: parent.top; topMargin: 20 }
            width: 100
            height: 100
            radius: 50
            color: Style.accent
            Picture { id: playIcon; anchors.centerIn: parent; width: 60; height: 60 }
        }
        Label {
            id: playLabel
            anchors { left: parent.left; right: parent.right; bottom: parent.bottom; margins: 8; bottomMargin: 16 }
            height: 48
            alignment: Qt.AlignCenter
            bold: true
            bestFit: true
        }
    }

    // The user's picture, or a sign in its place.
    component UserPicture: Rectangle {
        property alias name: picture.objectName
        height: width
        radius: width / 2
        color: Style.accentSoft
        Picture {
            anchors.centerIn: parent
            width: parent.width * 0.6
            height: width
            visible: !picture.hasImage
            source: "UI/Icon2/user"
            color: Style.accent
        }
        RawImage { id: picture; anchors.fill: parent }
    }

    Widget {
        objectName: "m_SafeAreaPanel"
        anchors.fill: parent
        Item {
            id: topBar
            anchors { left: parent.left; right: parent.right; top: parent.top; margins: Style.gap * 1.5 }
            anchors.topMargin: Style.gap - form.away * (height + 2 * Style.space)
            height: 120
            ButtonBase {
                id: badge
                property int server: 0  // on which the account lives: in mainland China, or elsewhere
                objectName: "m_UserButton"
                anchors.left: parent.left
                width: nickName.x + nickName.width + Style.space
                height: parent.height
                Card {
                    objectName: "m_UserInfoBackground"
                    anchors.fill: parent
                    color: badge.pressed ? Style.accentSoft : Style.card
                }
                Rectangle {
                    anchors { fill: face; margins: -6 }
                    radius: width / 2
                    color: "transparent"
                    border { width: 4; color: badge.server === 0 ? Style.accent : Style.good }
                }
                UserPicture { id: face; name: "m_UserIconRawImage"; x: 16; y: 16; width: 88 }
                Label {
                    id: nickName
                    objectName: "m_NickNameText"
                    anchors { left: face.right; leftMargin: 24; verticalCenter: parent.verticalCenter }
                    width: Math.min(implicitWidth, 216)  // beside the tools on a phone
                    height: 72
                    bold: true
                    bestFit: true
                }
            }
            Card {
                anchors.right: parent.right
                width: tools.width + 16
                height: parent.height
                takesTouches: true
                Row {
                    id: tools
                    x: 8
                    y: 4
                    TopButton { objectName: "m_ConnectButton"; icon: "UI/Icon2/plug-connected"; text: "Common.Connect" }
                    TopButton { objectName: "m_DeviceButton"; icon: "UI/Icon2/drone"; text: "Menu.Drones" }
                    TopButton { objectName: "m_PhotographsButton"; icon: "UI/Icon2/photo"; text: "Gallery.Title" }
                    TopButton { objectName: "m_AuthenticationButton"; icon: "UI/Icon2/shield-check"; text: "Menu.Rules" }
                    TopButton { objectName: "m_HelpButton"; icon: "UI/Icon2/help"; text: "Menu.Help" }
                    TopButton { objectName: "m_SettingButton"; icon: "UI/Icon2/settings"; text: "Settings.Title" }
                    TopButton {
                        property bool connected: true
                        objectName: "m_WiFiButton"
                        icon: connected ? "UI/Icon2/wifi" : "UI/Icon2/wifi-off"
                        text: "Wi-Fi"
                    }
                    BatteryGauge { anchors.verticalCenter: parent.verticalCenter }
                }
            }
        }
        Row {
            id: playModes
            anchors { left: parent.left; right: parent.right; bottom: parent.bottom; margins: Style.gap * 1.5 }
            anchors.bottomMargin: Style.gap * 1.5 - form.away * (height + 2 * Style.space)
            spacing: Style.gap
            leftPadding: (width - 6 * flight.width - 5 * spacing) / 2
            PlayButton { id: flight; objectName: "m_AerialButton"; icon: "UI/Icon2/device-gamepad-2"; text: "Menu.Fly" }
            PlayButton { objectName: "m_LevelButton"; icon: "UI/Icon2/trophy"; text: "Menu.Levels" }
            PlayButton { objectName: "m_ProgramButton"; icon: "UI/Icon2/puzzle"; text: "Menu.Program" }
            PlayButton { objectName: "m_FormationButton"; icon: "UI/Icon2/sparkles"; text: "Menu.Show" }
            PlayButton { objectName: "m_RaceButton"; icon: "UI/Icon2/swords"; text: "Common.Battle" }
            PlayButton { objectName: "m_ARButton"; icon: "UI/Icon2/augmented-reality"; text: "Menu.ARGames" }
        }
        Card {
            objectName: "m_UserSettingsPanel"
            x: topBar.x
            y: topBar.y + topBar.height + Style.gap
            width: 560
            height: entries.height + 2 * Style.gap
            takesTouches: true
            Column {
                id: entries
                x: Style.gap
                y: Style.gap
                width: parent.width - 2 * Style.gap
                spacing: 8
                Item {
                    width: parent.width
                    height: 144
                    UserPicture { id: portrait; name: "m_UserIconImage"; anchors.verticalCenter: parent.verticalCenter; width: 104 }
                    Column {
                        anchors { left: portrait.right; leftMargin: Style.gap; right: parent.right; verticalCenter: parent.verticalCenter }
                        Label { objectName: "m_UserNickNameText"; width: parent.width; height: 40; bold: true; bestFit: true }
                        Label { objectName: "m_UserAccountText"; width: parent.width; height: 68; fontSize: Style.small; bestFit: true; color: Style.quietText }
                        Label { objectName: "m_UserSexText"; width: parent.width; height: 32; fontSize: Style.small; color: Style.quietText }
                    }
                }
                ListRow { objectName: "m_UserInfoButton"; width: parent.width; height: Style.touch; icon: "UI/Icon2/user"; title: "Profile.Title"; opens: true }
                ListRow { objectName: "m_PasswordButton"; width: parent.width; height: Style.touch; icon: "UI/Icon2/lock"; title: "Menu.ChangePassword"; opens: true }
                ListRow { objectName: "m_MessageButton"; width: parent.width; height: Style.touch; icon: "UI/Icon2/bell"; title: "Menu.News"; opens: true }
                ListRow { objectName: "m_SupportButton"; width: parent.width; height: Style.touch; icon: "UI/Icon2/headset"; title: "Menu.Support"; opens: true }
                ListRow { objectName: "m_LogoutButton"; width: parent.width; height: Style.touch; icon: "UI/Icon2/logout"; title: "Menu.SignOut" }
            }
        }
    }

    states: [
        State { name: "MenuForm_In" },
        State { name: "MenuForm_Out"; PropertyChanges { target: form; away: 1; interactable: false } }
    ]
    transitions: [
        Transition { to: "MenuForm_In"; NumberAnimation { property: "away"; from: 1; duration: 3 * Style.quick; easing.type: Easing.OutCubic } },
        Transition { to: "MenuForm_Out"; NumberAnimation { property: "away"; duration: 3 * Style.quick; easing.type: Easing.InCubic } }
    ]
}
