import QtQuick
import Ui

// Three ways to begin, before the table on which the drone is built.
Widget {
    id: form
    property real shown: 1  // seconds of its coming in

    component Way: ModeCard {
        property real start: 0
        width: Math.min(520, (ways.width - 2 * ways.spacing) / 3)
        opacity: Math.min(1, Math.max(0, (form.shown - start) / 0.5))
    }

    Widget {
        objectName: "m_SafeAreaPanel"
        anchors.fill: parent
        interactable: form.shown === 1
        BackButton { id: back; background: Style.card }
        Rectangle {
            anchors { left: back.right; leftMargin: Style.space; verticalCenter: back.verticalCenter }
            width: heading.implicitWidth + 2 * Style.space
            height: Style.touch
            radius: height / 2
            color: Style.card
            opacity: Math.min(1, 2 * form.shown)
            Label { id: heading; objectName: "m_TitleText"; anchors.centerIn: parent; text: "Menu.Program"; fontSize: Style.title; bold: true }
        }
        Row {
            id: ways
            anchors { left: parent.left; right: parent.right; leftMargin: 96; rightMargin: 96; verticalCenter: parent.verticalCenter; verticalCenterOffset: 40 }
            spacing: 48
            leftPadding: (width - 3 * single.width - 2 * spacing) / 2
            Way { id: single; objectName: "m_SingleButton"; icon: "UI/Icon2/drone"; title: "Program.OneDrone"; hint: "Program.OneDroneHint" }
            Way { objectName: "m_TeamButton"; start: 0.08; icon: "UI/Icon2/users"; title: "Program.Team"; hint: "Program.TeamHint" }
            Way { objectName: "m_SkillButton"; start: 0.24; icon: "UI/Icon2/folders"; title: "Program.Projects"; hint: "Program.ProjectsHint" }
        }
    }

    DialogFrame {
        id: panel
        property string suggestedName
        property bool choosesLocation: false
        property bool usesCodes: true
        objectName: "m_ProgramPanel"
        active: false
        title: "30005"
        cardSize: Qt.size(960, choosesLocation ? 600 : 472)
        Column {
            anchors { left: parent.left; right: parent.right; margins: 64; top: parent.top; topMargin: 144 }
            spacing: Style.space
            InputField {
                objectName: "m_ProgramNameInputField"
                width: parent.width
                icon: "UI/Icon2/pencil"
                next: confirm
                onFocusedChanged: if (focused && text === panel.suggestedName) textItem.selectAll()  // the first letter takes its place
            }
            Row {
                visible: panel.choosesLocation
                spacing: Style.space
                component Location: LabelButton {
                    width: (panel.cardSize.width - 128 - Style.space) / 2
                }
                Location { objectName: "m_QRLocationButton"; kind: panel.usesCodes ? "primary" : "secondary"; text: "Program.ByCodes" }
                Location { objectName: "m_UWBLocationButton"; kind: panel.usesCodes ? "secondary" : "primary"; text: "Program.ByBaseStations" }
            }
        }
        Row {
            anchors { horizontalCenter: parent.horizontalCenter; bottom: parent.bottom; bottomMargin: 56 }
            spacing: Style.space
            LabelButton { objectName: "m_CancelButton"; width: 400; kind: "secondary"; text: "90001" }
            LabelButton { id: confirm; objectName: "m_ConfirmButton"; width: 400; text: "Program.Begin" }
        }
    }

    states: [
        State { name: "LabForm_In" },
        State { name: "LabForm_Out"; PropertyChanges { target: form; shown: 0 } }
    ]
    transitions: [
        Transition { to: "LabForm_In"; NumberAnimation { property: "shown"; from: 0; duration: Style.quick === 0 ? 0 : 1000 } },
        Transition { to: "LabForm_Out"; NumberAnimation { property: "shown"; duration: Style.quick === 0 ? 0 : 500 } }
    ]
}
