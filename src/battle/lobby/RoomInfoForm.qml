import QtQuick
import Ui

// Both camps of a room, and at the side what its host has set.
Widget {
    id: form
    property bool named: false  // the host is known by name

    component Camp: Card {
        id: camp
        property alias title: title.text
        property string cellName
        width: camps.width
        height: (camps.height - Style.gap * 1.5) / 2
        Label { id: title; x: 32; y: 12; height: 56; fontSize: Style.heading; bold: true; color: "white" }
        Row {
            id: row
            anchors { fill: parent; margins: 24; topMargin: 72 }
            spacing: Style.gap
            Repeater {
                model: 5
                RoomCampItem {
                    objectName: camp.cellName + index
                    width: (row.width - 4 * row.spacing) / 5
                    height: row.height
                }
            }
        }
    }

    // A value that the host may change.
    component Choice: Column {
        id: choice
        property string name
        property alias title: caption.text
        width: parent.width
        Label { id: caption; width: parent.width; height: 36; alignment: Qt.AlignCenter; fontSize: Style.small; bestFit: true; color: Style.quietText }
        Item {
            width: parent.width
            height: Style.touch
            IconButton { objectName: "m_" + choice.name + "SubButton"; icon: "UI/Icon2/minus" }
            Label { objectName: "m_" + choice.name + "Text"; anchors.centerIn: parent; fontSize: Style.title; bold: true }
            IconButton { objectName: "m_" + choice.name + "AddButton"; anchors.right: parent.right; icon: "UI/Icon2/plus" }
        }
    }
    component Fact: Item {
        id: fact
        property string name
        property alias title: caption.text
        width: parent.width
        height: 52
        Label { id: caption; width: parent.width * 0.6; height: parent.height; fontSize: Style.small; bestFit: true; color: Style.quietText }
        Label { objectName: fact.name; anchors.right: parent.right; width: parent.width * 0.4; height: parent.height; alignment: Qt.AlignRight | Qt.AlignVCenter; bold: true; bestFit: true }
    }

    Ground {}
    Widget {
        objectName: "m_SafeAreaPanel"
        anchors.fill: parent
        takesTouches: true
        BackButton { id: back; background: Style.card }
        Column {
            anchors { left: back.right; leftMargin: Style.space; right: blink.left; rightMargin: Style.space; verticalCenter: back.verticalCenter }
            Label { visible: form.named; width: parent.width; height: 32; text: "21106"; fontSize: Style.small; color: Style.quietText }
            Label { objectName: "m_RoomOwnerNameText"; width: parent.width; height: 56; fontSize: Style.title; bold: true; bestFit: true }
        }
        LabelButton {
            id: blink
            objectName: "m_BlinkButton"
            anchors { right: parent.right; rightMargin: 48; verticalCenter: back.verticalCenter }
            kind: "secondary"
            icon: "UI/Icon2/bulb"
            text: "Battle.Blink"
        }
        Column {
            id: camps
            anchors { left: parent.left; right: settings.left; top: parent.top; bottom: parent.bottom; margins: 48; topMargin: 152; rightMargin: Style.space }
            spacing: Style.gap * 1.5
            Camp { title: "21101"; color: "#8f2430"; cellName: "m_RedRoomCampItems" }
            Camp { title: "21102"; color: "#1d4a8c"; cellName: "m_BlueRoomCampItems" }
        }
        Card {
            id: settings
            property bool isOwner: false
            objectName: "m_SettingsPanel"
            anchors { right: parent.right; top: camps.top; bottom: camps.bottom; rightMargin: 48 }
            width: 440
            Column {
                anchors { left: parent.left; right: parent.right; top: parent.top; margins: Style.space; topMargin: 24 }
                spacing: 12
                Row {
                    width: parent.width
                    height: 52
                    spacing: 12
                    Picture { anchors.verticalCenter: parent.verticalCenter; width: 40; height: 40; source: "UI/Icon2/wifi"; color: Style.accent }
                    Label { objectName: "m_WiFiNameText"; width: parent.width - 52; height: parent.height; bestFit: true; bold: true }
                }
                Choice { name: "Time"; title: "Battle.Minutes" }
                Choice { name: "Score"; title: "Battle.PointsToWin" }
                Fact { name: "m_FlightSpeedText"; title: "Battle.Speed" }
                Fact { name: "m_PlayerNumberText"; title: "Battle.Teams" }
            }
            Column {
                anchors { left: parent.left; right: parent.right; bottom: parent.bottom; margins: Style.space }
                spacing: Style.gap
                LabelButton { objectName: "m_SaveButton"; visible: settings.isOwner; width: parent.width; kind: "secondary"; icon: "UI/Icon2/device-floppy"; text: "Battle.Save" }
                LabelButton { objectName: "m_ConfirmButton"; visible: settings.isOwner; width: parent.width; icon: "UI/Icon2/swords"; text: "21116" }
                Label { visible: !settings.isOwner; width: parent.width; height: 112; alignment: Qt.AlignCenter; bestFit: true; text: "Battle.HostStarts"; color: Style.quietText }
            }
        }
    }
    Widget {
        objectName: "m_DeveloperPanel"
        anchors { left: parent.left; bottom: parent.bottom; margins: 8 }
        width: 720
        height: 128
        Rectangle { anchors.fill: parent; radius: 8; color: "#cc0b1220" }
        Column {
            x: 12
            y: 4
            Label { objectName: "m_ReceiveDataText"; height: 60; fontSize: 20; color: "white" }
            Label { objectName: "m_SerialNumberText"; height: 28; fontSize: 20; color: "white" }
            Label { objectName: "m_ClientStateText"; height: 28; fontSize: 20; color: "white" }
        }
    }
}
