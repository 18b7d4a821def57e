import QtQuick
import Ui

Widget {
    id: form
    property bool showsTeams: false
    property bool isEmpty: false
    takesTouches: true
    Rectangle { anchors.fill: parent; color: Style.ground }

    Widget {
        objectName: "m_SafeAreaPanel"
        anchors.fill: parent
        IconButton { id: back; objectName: "m_ReturnButton"; x: 48; y: 32; icon: "UI/Icon2/arrow-left" }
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
            ChoiceButton { objectName: "m_SingleButton"; text: "Program.OneDrone"; chosen: !form.showsTeams }
            ChoiceButton { objectName: "m_TeamButton"; text: "Program.Team"; chosen: form.showsTeams }
        }
        Widget {
            objectName: "m_ListArea"
            anchors { fill: parent; leftMargin: 40; rightMargin: 40; topMargin: 152 }
            ScrollView {
                objectName: "m_SkillScrollView"
                anchorMin: "0,0"
                anchorMax: "1,1"
                sizeDelta: "0x0"
                WidgetTemplate { SkillItem {} }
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
