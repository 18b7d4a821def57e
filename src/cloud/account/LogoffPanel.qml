import QtQuick
import Ui

DialogFrame {
    title: "Account.Delete"
    cardSize: Qt.size(840, 700)
    IconButton {
        objectName: "m_CloseButton"
        anchors { right: parent.right; top: parent.top; margins: 28 }
        icon: "UI/Icon2/x"
    }
    Widget {
        anchors { fill: parent; margins: 64; topMargin: 136; bottomMargin: Style.space }
        Column {
            width: parent.width
            spacing: 24
            Label { width: parent.width; height: 88; alignment: Qt.AlignCenter; text: "Account.DeleteWarning"; color: Style.quietText }
            InputField { objectName: "m_AccountInputField"; width: parent.width; icon: "UI/Icon2/user"; placeholder: "Account.PhoneOrEmail"; contentType: InputFieldBase.EmailAddress; next: code.field }
            CodeFields { id: code; width: parent.width }
            LabelButton { id: confirm; objectName: "m_ConfirmButton"; width: parent.width; kind: "danger"; icon: "UI/Icon2/trash"; text: "Account.ConfirmDelete" }
        }
        TipRow { anchors.bottom: parent.bottom; width: parent.width }
        Widget { anchors.fill: parent; takesTouches: true; active: confirm.busy }
    }
}
