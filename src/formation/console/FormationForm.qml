import QtQuick
import Ui

Widget {
    id: form
    property bool detailShown: false
    property string remaining  // of the show
    takesTouches: true
    Ground {}

    component ConsoleButton: LabelButton {
        height: 104
        kind: "secondary"
    }
    // The next thing to do.
    component MainButton: LabelButton {
        width: 460
        height: 104
        fontSize: Style.heading
    }

    Widget {
        objectName: "m_SafeAreaPanel"
        anchors.fill: parent

        BackButton { id: back }
        Column {
            anchors { left: back.right; leftMargin: Style.space; right: tools.left; rightMargin: Style.space; verticalCenter: back.verticalCenter }
            Label { objectName: "m_TipsText"; width: parent.width; height: 56; fontSize: Style.title; bestFit: true; bold: true }
            Label { objectName: "m_DanceInformationText"; width: parent.width; height: 40; bestFit: true; color: Style.quietText }
        }
        Row {
            id: tools
            anchors { right: parent.right; rightMargin: 48; top: back.top }
            spacing: Style.gap
            Rectangle {
                width: time.implicitWidth + 104
                height: Style.touch
                visible: form.remaining !== ""
                radius: height / 2
                color: Style.accentSoft
                Picture { x: 24; anchors.verticalCenter: parent.verticalCenter; width: Style.icon; height: Style.icon; source: "UI/Icon2/clock"; color: Style.accent }
                Label { id: time; x: 80; anchors.verticalCenter: parent.verticalCenter; text: form.remaining; fontSize: Style.heading; bold: true; color: Style.accent }
            }
            LabelButton {
                id: mode
                property bool usesStations: false
                objectName: "m_LocationModeButton"
                width: 300
                kind: "secondary"
                icon: usesStations ? "UI/Icon2/antenna-bars-5" : "UI/Icon2/qrcode"
                text: usesStations ? "60011" : "60010"
            }
            IconButton {
                property bool normal: false
                objectName: "m_StationButton"
                icon: "UI/Icon2/antenna-bars-5"
                color: normal ? Style.good : Style.danger
                background: normal ? Style.goodSoft : Style.dangerSoft
            }
            IconButton {
                property bool connected: false
                objectName: "m_WiFiButton"
                icon: connected ? "UI/Icon2/wifi" : "UI/Icon2/wifi-off"
            }
            IconButton { objectName: "m_HelpButton"; icon: "UI/Icon2/help" }
        }

        Item {
            id: place
            anchors { left: parent.left; right: parent.right; top: back.bottom; bottom: bar.top; leftMargin: 48; rightMargin: 48; topMargin: 28; bottomMargin: 28 }

            Widget {
                objectName: "m_TilePanel"
                anchors { fill: parent; rightMargin: form.detailShown ? detail.width + Style.space : 0 }
                active: false
                SwarmTileGrid { anchors.fill: parent }
            }
            EmptyState {
                objectName: "m_NoDronesPanel"
                anchors.centerIn: parent
                width: 900
                icon: "UI/Icon2/drone-off"
                title: "60001"
                hint: "Formation.JoinWiFi"
                LabelButton { objectName: "m_RouterHelperButton"; kind: "quiet"; icon: "UI/Icon2/help"; text: "Formation.RouterHelp" }
            }
            Widget {
                objectName: "m_LoadingPanel"
                anchors.fill: parent
                active: false
                Spinner { anchors.centerIn: parent; width: 120; height: 120 }
            }
            DeveloperPanel { objectName: "m_TestPanel"; active: false }
        }

        Item {
            id: bar
            anchors { left: parent.left; right: parent.right; bottom: parent.bottom; leftMargin: 48; rightMargin: 48; bottomMargin: 32 }
            height: 104
            Row {
                spacing: Style.gap
                ConsoleButton { objectName: "m_StoreButton"; width: 280; icon: "UI/Icon2/movie"; text: "Shows.Title" }
                ConsoleButton { objectName: "m_AdjustButton"; width: 290; icon: "UI/Icon2/adjustments"; text: "Formation.Adjust" }
            }
            Row {
                anchors.right: parent.right
                spacing: Style.gap
                ConsoleButton { objectName: "m_ReUploadButton"; active: false; width: 345; kind: "quiet"; fontSize: 27; icon: "UI/Icon2/upload"; text: "Formation.UploadAgain" }
                ConsoleButton { objectName: "m_ReTakeOffCheckButton"; active: false; width: 345; kind: "quiet"; fontSize: 27; icon: "UI/Icon2/refresh"; text: "60064" }
                MainButton { objectName: "m_ConnectButton"; icon: "UI/Icon2/wifi"; text: "12308" }
                MainButton { objectName: "m_UploadButton"; active: false; icon: "UI/Icon2/upload"; text: "Formation.Upload" }
                MainButton { objectName: "m_TakeOffCheckButton"; active: false; icon: "UI/Icon2/list-check"; text: "Formation.Check" }
                MainButton {
                    property bool flying: false
                    objectName: "m_TakeOffButton"
                    kind: flying ? "danger" : "primary"
                    icon: flying ? "UI/Icon2/plane-arrival" : "UI/Icon2/plane-departure"
                    text: flying ? "60020" : "60019"
                }
            }
        }
        FormationDetailPanel { id: detail; objectName: "m_DetailPanel"; x: parent.width - width - 48; y: place.y; active: false }
        LocationModePanel { objectName: "m_LocationModePanel"; x: tools.x + mode.x + mode.width - width; y: back.y + back.height + 12; active: false }
    }

    Widget {
        objectName: "m_CountDownPanel"
        anchors.centerIn: parent
        width: 420
        height: 420
        active: false
        Rectangle { anchors.fill: parent; radius: width / 2; color: "#e61c2a40" }
        Label { objectName: "m_CountDownText"; anchors.centerIn: parent; fontSize: 220; bold: true; color: "white" }
    }
    ModifyPlaneIdPanel { objectName: "m_ModifyPlaneIdPanel"; active: false }
    TakeOffCheckPanel { objectName: "m_TakeOffCheckPanel"; active: false }
    TakeOffDelayPanel { objectName: "m_TakeOffDelayPanel"; active: false }
    FormationLargeDialog { objectName: "m_LargeDialog"; active: false }
}
