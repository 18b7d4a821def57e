import QtQuick
import Ui

// Who has won, and both camps with what each player has reached.
Widget {
    id: form
    property int outcome: 0  // lost: -1, a draw: 0, won: 1

    component Caption: Label { width: 120; height: 56; alignment: Qt.AlignCenter; fontSize: 22; bestFit: true; smallestSize: 14; color: "white" }
    component Camp: Item {
        id: camp
        property string cellName
        property alias title: title.text
        property alias color: ground.color
        width: (camps.width - camps.spacing) / 2
        height: camps.height
        Card { id: ground; anchors.fill: parent }
        Label { id: title; x: 44; y: 20; width: 320; height: 56; fontSize: Style.heading; bold: true; color: "white" }
        Row {
            anchors { right: parent.right; rightMargin: 40; verticalCenter: title.verticalCenter }
            Caption { text: "Battle.Kills" }
            Caption { text: "Battle.Deaths" }
            Caption { text: "Battle.Assists" }
        }
        Column {
            anchors { left: parent.left; right: parent.right; top: title.bottom; margins: 24; topMargin: 12 }
            spacing: 12
            Repeater {
                model: 5
                CampResultItem { objectName: camp.cellName + index; width: parent.width }
            }
        }
    }

    Ground {}
    Widget {
        objectName: "m_SafeAreaPanel"
        anchors.fill: parent
        takesTouches: true
        Card {
            objectName: "m_TitleBackground"
            anchors { horizontalCenter: parent.horizontalCenter; top: parent.top; topMargin: 32 }
            width: title.width + 160
            height: 128
            color: form.outcome > 0 ? Style.good : form.outcome < 0 ? "#5a6b85" : Style.accent
            Picture { id: cup; x: 40; anchors.verticalCenter: parent.verticalCenter; width: 72; height: 72; source: form.outcome > 0 ? "UI/Icon2/trophy" : "UI/Icon2/swords" }
            Label {
                id: title
                objectName: "m_TitleText"
                anchors { left: cup.right; leftMargin: 16; verticalCenter: parent.verticalCenter }
                fontSize: Style.display
                bold: true
                color: "white"
            }
        }
        Row {
            id: camps
            anchors { left: parent.left; right: parent.right; top: parent.top; margins: 48; topMargin: 192 }
            height: 696
            spacing: Style.space
            Camp { title: "21101"; color: "#8f2430"; cellName: "m_CampRedResultItems" }
            Camp { title: "21102"; color: "#1d4a8c"; cellName: "m_CampBlueResultItems" }
        }
        Row {
            anchors { horizontalCenter: parent.horizontalCenter; bottom: parent.bottom; bottomMargin: 48 }
            spacing: Style.space
            LabelButton { objectName: "m_ReturnMenuButton"; width: 460; kind: "secondary"; text: "Battle.Menu" }
            LabelButton { objectName: "m_ReturnRoomButton"; width: 460; text: "Battle.BackToRoom" }
        }
    }
}
