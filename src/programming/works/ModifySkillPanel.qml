import QtQuick
import Ui

// What can be done with one project; its name is the title.
DialogFrame {
    id: panel
    property int page: 0  // 0 the choices, 1 rename, 2 delete
    property bool nameIsMissing: false
    property bool canUpload: false
    property bool canDeleteInCloud: false
    titleName: "m_TitleText"
    cardSize: page === 0 ? Qt.size(720, canUpload ? 648 : 544) : Qt.size(960, page === 2 && canDeleteInCloud ? 560 : 472)

    IconButton { objectName: "m_CloseButton"; anchors { right: parent.right; top: parent.top; margins: 24 } icon: "UI/Icon2/x" }
    Column {
        visible: panel.page === 0
        anchors { left: parent.left; right: parent.right; bottom: parent.bottom; margins: 64 }
        spacing: Style.gap
        component Choice: LabelButton { width: parent.width; kind: "secondary" }
        Choice { objectName: "m_UploadButton"; active: panel.canUpload; text: "Program.Upload"; icon: "UI/Icon2/cloud-upload" }
        Choice { objectName: "m_RenameButton"; text: "30103"; icon: "UI/Icon2/pencil" }
        Choice { objectName: "m_CopyButton"; text: "Program.Copy"; icon: "UI/Icon2/copy" }
        Choice { objectName: "m_DeleteButton"; text: "30105"; icon: "UI/Icon2/trash" }
    }
    InputField {
        objectName: "m_NewNameInputField"
        anchors { left: parent.left; right: parent.right; top: parent.top; margins: 64; topMargin: 144 }
        visible: panel.page === 1
        characterLimit: 12
        isWrong: panel.nameIsMissing
        next: confirm
    }
    Label {
        anchors { left: parent.left; right: parent.right; top: parent.top; margins: 64; topMargin: panel.page === 1 ? 240 : 152 }
        height: 72
        visible: panel.page === 2 || panel.nameIsMissing
        text: panel.page === 1 ? "30106" : "30108"
        alignment: Qt.AlignCenter
        bestFit: true
        color: panel.page === 1 ? Style.danger : Style.text
    }
    Checkbox {
        objectName: "m_DeleteServerToggle"
        anchors { horizontalCenter: parent.horizontalCenter; top: parent.top; topMargin: 240 }
        active: panel.page === 2 && panel.canDeleteInCloud
        text: "Program.DeleteInCloud"
    }
    Row {
        visible: panel.page > 0
        anchors { horizontalCenter: parent.horizontalCenter; bottom: parent.bottom; bottomMargin: 56 }
        spacing: Style.space
        LabelButton { objectName: "m_CancelButton"; width: 400; kind: "secondary"; text: "90001" }
        LabelButton {
            id: confirm
            objectName: "m_ConfirmButton"
            width: 400
            kind: panel.page === 2 ? "danger" : "primary"
            text: panel.page === 2 ? "Gallery.Delete" : "90002"
        }
    }
}
