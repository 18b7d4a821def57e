import QtQuick
import Ui

// The levels of a drone's skills, in two kinds.
Widget {
    id: panel
    property bool program: true
    implicitWidth: 1096
    implicitHeight: 328

    component Level: ButtonBase {
        id: level
        property alias icon: icon.source
        property alias text: text.text
        property color color: Style.accent
        width: 184
        height: 160
        Rectangle { anchors.fill: parent; radius: Style.radius; color: level.pressed ? Style.accentSoft : Style.sunken }
        Picture { id: icon; anchors.horizontalCenter: parent.horizontalCenter; y: 24; width: 64; height: 64; color: level.color }
        Label {
            id: text
            anchors { left: parent.left; right: parent.right; bottom: parent.bottom; margins: 12 }
            height: 44
            alignment: Qt.AlignCenter
            bestFit: true
        }
    }

    Card { anchors.fill: parent; takesTouches: true }
    ChoiceRow {
        x: Style.space
        y: 24
        ChoiceButton { objectName: "m_ProgramButton"; text: "Device.ProgramSkills"; chosen: panel.program }
        ChoiceButton { objectName: "m_SpecialButton"; text: "Device.SpecialSkills"; chosen: !panel.program }
    }
    IconButton {  // drones can't take them yet
        objectName: "m_UploadButton"
        anchors { right: parent.right; rightMargin: Style.space }
        y: 24
        interactable: false
        icon: "UI/Icon2/upload"
    }
    Row {
        anchors.horizontalCenter: parent.horizontalCenter
        y: 136
        spacing: panel.program ? 18 : 50
        Level { objectName: "m_IronSkillButton"; icon: panel.program ? "UI/Icon2/trophy" : "UI/Icon2/send"; text: panel.program ? "41023" : "41011"; color: panel.program ? "#4b5563" : Style.accent }
        Level { objectName: "m_BronzeSkillButton"; icon: panel.program ? "UI/Icon2/trophy" : "UI/Icon2/shield-check"; text: panel.program ? "41024" : "41012"; color: panel.program ? "#b4692b" : Style.accent }
        Level { objectName: "m_SilverSkillButton"; icon: panel.program ? "UI/Icon2/trophy" : "UI/Icon2/target"; text: panel.program ? "41025" : "41013"; color: panel.program ? "#8795a8" : Style.accent }
        Level { objectName: "m_GoldenSkillButton"; icon: panel.program ? "UI/Icon2/trophy" : "UI/Icon2/viewfinder"; text: panel.program ? "41026" : "41014"; color: panel.program ? "#d99a06" : Style.accent }
        Level { objectName: "m_PassiveSkillButton"; active: panel.program; icon: "UI/Icon2/trophy"; text: "41027"; color: Style.good }
    }
}
