import QtQuick
import Ui

Widget {
    id: form
    property bool showsTeams: false
    property bool isEmpty: false
    property bool hasCloud: false
    property bool isRefreshing: false  // the user waits for the cloud
    property bool isExporting: false   // the user chooses what
    takesTouches: true
    Ground {}

    Widget {
        objectName: "m_SafeAreaPanel"
        anchors.fill: parent
        BackButton { id: back; interactable: !form.isExporting }
        Label {
            anchors { left: back.right; leftMargin: Style.space; right: modes.left; rightMargin: Style.gap; verticalCenter: back.verticalCenter }
            height: Style.touch
            text: "Program.Projects"
            fontSize: Style.title
            bold: true
            bestFit: true
        }
        ChoiceRow {
            id: modes
            anchors.horizontalCenter: parent.horizontalCenter
            y: 32
            interactable: !form.isExporting
            ChoiceButton { objectName: "m_SingleButton"; text: "Program.OneDrone"; chosen: !form.showsTeams }
            ChoiceButton { objectName: "m_TeamButton"; text: "Program.Team"; chosen: form.showsTeams }
        }
        Row {
            anchors { right: parent.right; rightMargin: 48 }
            y: 32
            spacing: Style.gap
            IconButton {
                objectName: "m_SyncButton"
                visible: form.hasCloud
                interactable: !form.isRefreshing && !form.isExporting
                icon: form.isRefreshing ? "" : "UI/Icon2/cloud-download"
                Spinner { anchors.centerIn: parent; width: 48; height: 48; visible: form.isRefreshing }
            }
            Widget {
                objectName: "m_ExchangeButtons"
                implicitWidth: exchange.width
                implicitHeight: Style.touch
                Row {
                    id: exchange
                    spacing: Style.gap
                    LabelButton {
                        objectName: "m_ImportButton"
                        width: 248
                        kind: form.isExporting ? "primary" : "secondary"
                        icon: form.isExporting ? "UI/Icon2/check" : "UI/Icon2/file-import"
                        text: form.isExporting ? "90002" : "30127"
                    }
                    LabelButton {
                        objectName: "m_ExportButton"
                        width: 248
                        kind: "secondary"
                        icon: form.isExporting ? "UI/Icon2/x" : "UI/Icon2/file-export"
                        text: form.isExporting ? "90001" : "30128"
                    }
                }
            }
        }
        Widget {
            objectName: "m_ListArea"
            anchors { fill: parent; leftMargin: 40; rightMargin: 40; topMargin: 152 }
            ScrollView {
                objectName: "m_SkillScrollView"
                anchorMin: "0,0"
                anchorMax: "1,1"
                sizeDelta: "0x0"
                WidgetTemplate { SkillItem { hasCloud: form.hasCloud; isExporting: form.isExporting } }
            }
            EmptyState {
                anchors.centerIn: parent
                visible: form.isEmpty
                width: 900
                icon: "UI/Icon2/puzzle"
                title: "Program.NoProjects"
                hint: "Program.NoProjectsHint"
            }
        }
    }
    ModifySkillPanel { objectName: "m_ModifySkillPanel"; active: false }
}
