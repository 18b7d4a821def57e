import QtQuick
import Ui

Widget {
    id: root
    property bool freeTeam: false
    property bool hasJoined: false
    property bool isOwner: false
    property bool isReady: false

    Widget {
        objectName: "m_SafeAreaPanel"
        anchors.fill: parent

        component Camp: Card {
            id: team
            property int firstSeat
            property color side
            width: (options.x - 48 - 2 * Style.space) / 2
            height: parent.height
            Rectangle { x: 24; y: 24; width: parent.width - 48; height: 10; radius: 5; color: team.side }
            Column {
                x: 24
                y: 56
                spacing: Style.gap
                Repeater {
                    model: 5
                    RoomPlayerItem {
                        objectName: "m_TeamList" + (team.firstSeat + index)
                        width: team.width - 48
                        height: (team.height - 144) / 5
                        number: team.firstSeat + index
                        camp: team.side
                        choosable: root.freeTeam && root.hasJoined
                    }
                }
            }
        }
        Row {
            anchors { left: parent.left; leftMargin: 48; top: heading.bottom; bottom: parent.bottom; topMargin: Style.space; bottomMargin: 48 }
            spacing: Style.space
            Camp { firstSeat: 1; side: "#dc2f3c" }
            Camp { firstSeat: 6; side: Style.accent }
        }

        Card {
            id: options
            objectName: "m_RoomPanel"
            x: parent.width - width - 48
            anchors { top: heading.bottom; bottom: parent.bottom; topMargin: Style.space; bottomMargin: 48 }
            width: 720
            Label { id: name; objectName: "Txt_RoomName"; x: 40; y: 32; width: parent.width - 80; height: 60; fontSize: Style.title; bold: true; bestFit: true }
            Column {
                anchors { top: name.bottom; topMargin: 20; left: name.left }
                spacing: Style.gap
                RowList { objectName: "RoomStatusContent"; row: AddOrSubItem { width: name.width } }
                Toggle { objectName: "FreeTeamToggle"; width: name.width; text: "Arena.FreeTeam"; visible: root.isOwner }
                LabelButton { objectName: "m_SaveButton"; width: name.width; kind: "secondary"; icon: "UI/Icon2/device-floppy"; text: "30222"; visible: root.isOwner }
            }
            Label {
                anchors { left: name.left; right: name.right; bottom: buttons.top; bottomMargin: Style.space }
                visible: root.isReady && !root.isOwner
                alignment: Qt.AlignCenter
                text: "Battle.HostStarts"
                color: Style.quietText
            }
            Row {
                id: buttons
                readonly property real share: root.isOwner ? (name.width - spacing) / 2 : name.width
                anchors { left: name.left; bottom: parent.bottom; bottomMargin: 40 }
                spacing: Style.gap
                LabelButton { objectName: "m_ReadyButton"; width: buttons.share; kind: root.isOwner ? "secondary" : "primary"; icon: "UI/Icon2/check"; text: "Arena.Ready"; visible: root.hasJoined && !root.isReady }
                LabelButton { objectName: "m_UnReadyButton"; width: buttons.share; kind: "secondary"; icon: "UI/Icon2/x"; text: "Arena.NotReady"; visible: root.hasJoined && root.isReady }
                LabelButton { objectName: "m_StartButton"; width: buttons.share; icon: "UI/Icon2/swords"; text: "21116"; visible: root.isOwner }
            }
        }

        Backdrop {
            objectName: "uidInputPlane"
            anchors.fill: parent
            Card {
                anchors.centerIn: parent
                width: 760
                height: 400
                takesTouches: true
                Column {
                    anchors.centerIn: parent
                    width: parent.width - 128
                    spacing: Style.space
                    Label { width: parent.width; height: 56; alignment: Qt.AlignCenter; text: "Arena.WhoAreYou"; fontSize: Style.heading; bold: true; bestFit: true }
                    InputField { objectName: "uidInputField"; width: parent.width; characterLimit: 16 }
                    LabelButton { objectName: "uidSureButton"; width: parent.width; text: "Arena.Join" }
                }
            }
        }
        // Nothing asks before the room is left: a second tap that was meant for the screen over it must not do that.
        ScreenHeading { id: heading; text: "Battle.Arena"; leadsBack: false }
    }
}
