import QtQuick
import Ui

// The pictures that everybody can choose.
DialogFrame {
    title: "Profile.ChoosePicture"
    cardSize: Qt.size(1120, 760)

    component Choice: ToggleBase {
        id: choice
        property string source
        width: 184
        height: 184
        Rectangle {
            anchors.fill: parent
            radius: width / 2
            color: choice.pressed ? Style.accentSoft : Style.card
            border { width: choice.isOn ? 8 : 0; color: Style.accent }
        }
        Picture { anchors { fill: parent; margins: 16 } source: choice.source }
    }
    IconButton {
        objectName: "m_CloseModifyUserIconPanelButton"
        anchors { right: parent.right; top: parent.top; margins: 28 }
        icon: "UI/Icon2/x"
    }
    ToggleGroup {
        objectName: "m_UserIconToggleGroup"
        anchors { horizontalCenter: parent.horizontalCenter; top: parent.top; topMargin: 152 }
        width: choices.width
        height: choices.height
        Grid {
            id: choices
            columns: 4
            columnSpacing: 56
            rowSpacing: 32
            Choice { source: "UI/Avatars/Drone"; isOn: true }
            Choice { source: "UI/Avatars/Fox" }
            Choice { source: "UI/Avatars/Panda" }
            Choice { source: "UI/Avatars/Owl" }
            Choice { source: "UI/Avatars/Cat" }
            Choice { source: "UI/Avatars/Bear" }
            Choice { source: "UI/Avatars/Penguin" }
            Choice { source: "UI/Avatars/Frog" }
        }
    }
    LabelButton {
        objectName: "m_ConfirmModifyUserIconButton"
        anchors { horizontalCenter: parent.horizontalCenter; bottom: parent.bottom; bottomMargin: 48 }
        width: 400
        text: "11314"
    }
}
