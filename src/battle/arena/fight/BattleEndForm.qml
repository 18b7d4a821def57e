import QtQuick
import Ui

Widget {
    id: root
    property bool hasWon: false
    readonly property color red: "#dc2f3c"
    readonly property color blue: Style.accent

    Widget {
        objectName: "m_SafeAreaPanel"
        anchors.fill: parent
        ScreenHeading { id: heading; text: "Battle.Arena" }

        Card {
            id: own
            anchors { left: parent.left; right: parent.right; top: heading.bottom; margins: 48; topMargin: Style.space }
            height: 200
            Picture {
                id: sign
                anchors { left: parent.left; leftMargin: 64; verticalCenter: parent.verticalCenter }
                width: 110
                height: 110
                source: "UI/Icon2/trophy"
                color: root.hasWon ? "#f5b731" : Style.track
            }
            Label {
                objectName: "m_Result_Text"
                anchors { left: sign.right; leftMargin: 48; right: numbers.left; rightMargin: Style.space; verticalCenter: parent.verticalCenter }
                height: 100
                fontSize: Style.display
                bold: true
                bestFit: true
                color: root.hasWon ? Style.good : Style.text
            }
            component Number: Item {
                property alias name: number.objectName
                property alias caption: caption.text
                width: 190
                height: 130
                Label { id: number; width: parent.width; height: 76; alignment: Qt.AlignCenter; fontSize: Style.display; bold: true }
                Label { id: caption; y: 80; width: parent.width; height: 44; alignment: Qt.AlignCenter; bestFit: true; color: Style.quietText }
            }
            Row {
                id: numbers
                anchors { right: parent.right; rightMargin: 48; verticalCenter: parent.verticalCenter }
                Number { name: "m_KillText"; caption: "Battle.Kills" }
                Number { name: "m_DiedText"; caption: "Battle.Deaths" }
                Number { name: "m_assistText"; caption: "Battle.Assists" }
            }
        }

        component Caption: Label { height: 44; alignment: Qt.AlignCenter; fontSize: Style.small; bestFit: true; color: Style.quietText }
        component Count: Label { height: 80; alignment: Qt.AlignCenter; bold: true }
        component Camp: Card {
            id: camp
            property alias list: rows.objectName
            property color side
            width: (own.width - Style.space) / 2
            height: parent.height
            Row {
                anchors { right: parent.right; rightMargin: 32; top: parent.top; topMargin: 20 }
                Caption { width: 150; text: "Battle.Kills" }
                Caption { width: 110; text: "Battle.Deaths" }
                Caption { width: 120; text: "Battle.Assists" }
                Caption { width: 170; text: "Arena.Received" }
            }
            RowList {
                id: rows
                x: 24
                y: 72
                spacing: 8
                row: Widget {
                    id: row
                    property bool own: false
                    width: camp.width - 48
                    height: 80
                    Rectangle { anchors.fill: parent; radius: Style.radius; color: row.own ? Style.accentSoft : Style.sunken }
                    Rectangle {
                        id: disc
                        x: 16
                        anchors.verticalCenter: parent.verticalCenter
                        width: 52
                        height: 52
                        radius: 26
                        color: camp.side
                        Label { objectName: "m_Txt_No"; anchors.centerIn: parent; bold: true; color: "white" }
                    }
                    Label {
                        objectName: "m_Txt_Name"
                        anchors { left: disc.right; leftMargin: 20; right: numbers.left; rightMargin: 8; verticalCenter: parent.verticalCenter }
                        height: 56
                        bold: row.own
                        bestFit: true
                    }
                    Row {
                        id: numbers
                        anchors { right: parent.right; rightMargin: 8 }
                        Count { objectName: "m_Txt_Kill"; width: 150 }
                        Count { objectName: "m_Txt_Dead"; width: 110 }
                        Count { objectName: "m_Txt_Assist"; width: 120 }
                        Count { objectName: "m_Txt_Receive"; width: 170 }
                    }
                }
            }
        }
        Row {
            anchors { left: own.left; top: own.bottom; topMargin: Style.space; bottom: parent.bottom; bottomMargin: 48 }
            spacing: Style.space
            Camp { list: "redContent"; side: root.red }
            Camp { list: "blueContent"; side: root.blue }
        }
        LabelButton {
            objectName: "m_BackRoomButton"
            anchors { right: parent.right; rightMargin: 48; verticalCenter: heading.verticalCenter }
            icon: "UI/Icon2/users"
            text: "Battle.BackToRoom"
        }
    }
}
