import QtQuick
import Ui

// The ways to battle, before the table on which the drone is built.
Widget {
    id: form
    property real shown: 0.74  // seconds of its coming in
    property real away: 0      // how far all of it has faded out, 0 to 1

    function comingIn(start) { return Math.min(1, Math.max(0, (shown - start) / 0.5)) }

    component Mode: ModeCard {
        width: Math.min(440, (modes.width - 320 - 3 * modes.spacing) / 3)
    }

    Widget {
        objectName: "m_SafeAreaPanel"
        anchors.fill: parent
        interactable: form.shown === 0.74 && form.away === 0
        opacity: 1 - form.away
        ScreenHeading { text: "Common.Battle" }
        Card {
            anchors { right: parent.right; rightMargin: 48; top: parent.top; topMargin: Style.gap }
            width: tools.width + 16
            height: 120
            takesTouches: true
            Row {
                id: tools
                x: 8
                y: 4
                TopButton {
                    property bool connected: false
                    objectName: "m_StatusButton"
                    icon: connected ? "UI/Icon2/drone" : "UI/Icon2/drone-off"
                    text: "Battle.Status"
                    interactable: connected
                }
                TopButton { objectName: "m_ConnectButton"; icon: "UI/Icon2/plug-connected"; text: "Common.Connect" }
                TopButton { objectName: "m_DeviceButton"; icon: "UI/Icon2/list-check"; text: "Menu.Drones" }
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
        Row {
            id: modes
            anchors { left: parent.left; right: parent.right; margins: 64; verticalCenter: parent.verticalCenter; verticalCenterOffset: 40 }
            spacing: Style.space
            leftPadding: (width - 3 * room.width - 320 - 3 * spacing) / 2
            Mode { id: room; objectName: "m_ScuffleButton"; icon: "UI/Icon2/swords"; title: "Battle.Room"; hint: "Battle.RoomHint"; opacity: form.comingIn(0.08) }
            Mode { objectName: "m_BattleRoyaleButton"; icon: "UI/Icon2/trophy"; title: "Battle.Arena"; hint: "Battle.ArenaHint" }
            Mode { objectName: "m_OtherButton"; icon: "UI/Icon2/target"; title: "Battle.FreeFlight"; hint: "Battle.FreeFlightHint"; opacity: form.comingIn(0) }
            Column {
                spacing: Style.space
                LaterCard { objectName: "m_PointButton"; icon: "UI/Icon2/map-pin"; title: "Battle.Points"; opacity: form.comingIn(0.16) }
                LaterCard { objectName: "m_FieldButton"; icon: "UI/Icon2/map-2"; title: "Battle.Field"; opacity: form.comingIn(0.24) }
            }
        }
    }

    states: [
        State { name: "BattleModeForm_In" },
        State { name: "BattleModeForm_Out"; PropertyChanges { target: form; away: 1 } }
    ]
    transitions: [
        Transition { to: "BattleModeForm_In"; NumberAnimation { property: "shown"; from: 0; duration: Style.quick === 0 ? 0 : 740 } },
        Transition { to: "BattleModeForm_Out"; NumberAnimation { property: "away"; duration: Style.quick === 0 ? 0 : 500 } }
    ]
}
