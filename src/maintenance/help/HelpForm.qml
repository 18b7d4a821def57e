import QtQuick
import Forms
import Ui

Widget {
    id: form
    property bool online: true
    takesTouches: true
    Ground {}

    Widget {
        objectName: "m_SafeAreaPanel"
        active: !preview.active  // the small films rest while a large one plays
        anchors.fill: parent
        BackButton { id: back }
        Label {
            anchors { left: back.right; leftMargin: Style.space; verticalCenter: back.verticalCenter }
            text: "Menu.Help"
            fontSize: Style.title
            bold: true
        }
        ScrollView {
            id: list
            anchors { fill: parent; topMargin: 152 }
            clip: true
            Widget {
                width: list.width
                height: films.height + Style.space
                RowList {
                    id: films
                    objectName: "m_Parent"
                    anchors.horizontalCenter: parent.horizontalCenter
                    spacing: Style.space
                    columns: Math.max(1, Math.floor((list.width - 2 * 48 + spacing) / (576 + spacing)))
                    row: HelpItem {}
                }
            }
        }
        EmptyState {
            anchors.centerIn: parent
            visible: films.count === 0
            icon: form.online ? "UI/Icon2/video" : "UI/Icon2/wifi-off"
            title: form.online ? "Help.NoFilms" : "30124"
        }
    }
    PreviewPanel { id: preview; objectName: "m_PreviewPanel"; active: false; anchors.fill: parent }
}
