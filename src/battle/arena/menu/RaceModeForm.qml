import QtQuick
import Ui

// The games of the arena, and beside them what can be done with the chosen one.
Widget {
    id: form
    property bool showsMode: false
    property real opened: showsMode ? 1 : 0  // how far the games have made room
    Behavior on opened { NumberAnimation { duration: 4 * Style.quick; easing.type: Easing.OutCubic } }

    Widget {
        objectName: "m_SafeAreaPanel"
        anchors.fill: parent
        ScreenHeading { id: heading; text: "Battle.Arena" }

        Rectangle {
            anchors { horizontalCenter: modes.horizontalCenter; top: heading.bottom; topMargin: 44 }
            width: choose.implicitWidth + 2 * Style.space
            height: 72
            radius: height / 2
            color: Style.card
            visible: !mask.active
            Label { id: choose; anchors.centerIn: parent; text: "Arena.ChooseMode"; fontSize: Style.heading; bold: true }
        }
        Item {
            id: modes
            x: 48
            y: 260
            width: parent.width - 96 - (details.width + Style.space) * form.opened
            height: parent.height - y - 48
            visible: !mask.active
            ScrollView {
                anchors { horizontalCenter: parent.horizontalCenter; verticalCenter: parent.verticalCenter; verticalCenterOffset: (height - parent.height) / 4 }
                width: Math.min(parent.width, rows.width)
                height: Math.min(parent.height, rows.height)
                clip: true
                RowList {
                    id: rows
                    objectName: "m_ModeMenuContent"
                    spacing: Style.space
                    columns: Math.max(1, Math.min(count, Math.floor((modes.width + spacing) / (340 + spacing))))
                    row: ModeMenuItem {}
                }
            }
        }

        Widget {
            id: details
            objectName: "m_ProgramPanel"
            width: 860
            height: parent.height - 212
            x: parent.width - (width + 48) * form.opened
            y: 164
            opacity: form.opened
            active: form.opened > 0 && !mask.active
            Card { anchors.fill: parent; takesTouches: true }
            Label {
                id: mode
                objectName: "Txt_GameMode"
                x: 48
                y: 40
                width: parent.width - 96
                height: 60
                fontSize: Style.title
                bold: true
                bestFit: true
            }
            Column {
                anchors { left: mode.left; right: mode.right; verticalCenter: parent.verticalCenter }
                visible: !create.active
                spacing: Style.space
                LabelButton { objectName: "CreateRoomMenuButton"; width: parent.width; height: 120; icon: "UI/Icon2/plus"; text: "Arena.CreateRoom" }
                LabelButton { objectName: "JoinRoomMenuButton"; width: parent.width; height: 120; kind: "secondary"; icon: "UI/Icon2/users"; text: "Arena.JoinRoom" }
            }
            Widget {
                id: create
                objectName: "m_CreateRoomPanel"
                active: false
                anchors { fill: parent; margins: 48; topMargin: 124 }
                InputField { id: name; objectName: "CreateRoomInputField"; width: parent.width; placeholder: "Arena.RoomName"; characterLimit: 16 }
                RowList {
                    objectName: "CreateRoomConfigContent"
                    anchors { top: name.bottom; topMargin: Style.space }
                    row: AddOrSubItem { width: create.width }
                }
                LabelButton {
                    objectName: "CreateRoomSureButton"
                    anchors { bottom: parent.bottom; horizontalCenter: parent.horizontalCenter }
                    width: 440
                    text: "Arena.CreateRoom"
                }
            }
        }

        Widget {
            id: mask
            objectName: "WaitingMask"
            anchors.centerIn: parent
            width: 960
            height: 480
            Card { anchors.fill: parent; takesTouches: true }
            Column {
                anchors { left: parent.left; right: parent.right; margins: 64; verticalCenter: parent.verticalCenter }
                spacing: Style.space
                Spinner { anchors.horizontalCenter: parent.horizontalCenter }
                Label { width: parent.width; alignment: Qt.AlignCenter; text: "Arena.Searching"; fontSize: Style.heading; bold: true }
                Label { width: parent.width; alignment: Qt.AlignCenter; text: "Arena.SearchingHint"; color: Style.quietText }
            }
        }
    }
}
