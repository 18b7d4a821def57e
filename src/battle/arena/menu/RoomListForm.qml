import QtQuick
import Ui

// The rooms of the arena, and the chosen one beside them.
Widget {
    id: form
    property string listState: "loading"  // or "shown", "empty", "failed"
    property bool hasChosen: false

    Widget {
        objectName: "m_SafeAreaPanel"
        anchors.fill: parent
        ScreenHeading { id: heading; text: "Arena.JoinRoom" }

        Card {
            id: list
            anchors { left: parent.left; top: heading.bottom; bottom: parent.bottom; margins: 48; topMargin: Style.space }
            width: 700
            takesTouches: true
            ScrollView {
                objectName: "RoomListContent"
                active: form.listState === "shown"
                anchors { fill: parent; margins: Style.space }
                clip: true
                WidgetTemplate { RoomItem {} }
            }
            Spinner { anchors.centerIn: parent; visible: form.listState === "loading" }
            EmptyState {
                anchors.centerIn: parent
                width: parent.width - 2 * Style.space
                visible: form.listState === "empty"
                icon: "UI/Icon2/users"
                title: "Arena.NoRooms"
                hint: "Arena.NoRoomsHint"
            }
            ErrorState {
                anchors.centerIn: parent
                width: parent.width - 2 * Style.space
                visible: form.listState === "failed"
                title: "Arena.ServerLost"
                LabelButton { objectName: "m_RetryButton"; text: "12329"; icon: "UI/Icon2/refresh" }
            }
        }

        Card {
            anchors { left: list.right; leftMargin: Style.space; right: parent.right; rightMargin: 48; top: list.top; bottom: list.bottom }
            takesTouches: true
            visible: form.listState === "shown"
            EmptyState { anchors.centerIn: parent; visible: !form.hasChosen; icon: "UI/Icon2/swords"; title: "Arena.ChooseRoom" }
            Widget {
                id: status
                objectName: "m_StatusPanel"
                anchors { fill: parent; margins: 48 }
                active: form.hasChosen
                Label { id: name; objectName: "Txt_RoomName"; width: parent.width; fontSize: Style.title; bold: true }
                Label { id: mode; objectName: "Txt_GameMode"; y: name.height + 8; width: parent.width; color: Style.quietText }
                RowList {
                    id: options
                    objectName: "RoomStatusContent"
                    anchors { top: mode.bottom; topMargin: Style.space }
                    row: AddOrSubItem { width: status.width }
                }
                LabelButton {  // not where the room has "Ready": a second tap would make a drone take off
                    objectName: "RoomListEnterButton"
                    anchors { top: options.bottom; topMargin: Style.gap; horizontalCenter: parent.horizontalCenter }
                    width: 440
                    text: "Arena.Enter"
                }
            }
        }
    }
}
