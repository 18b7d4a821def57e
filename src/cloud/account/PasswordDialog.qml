import QtQuick
import Ui

// The two steps to a new password: a code, then the password.
DialogFrame {
    title: "Password.Title"
    cardSize: Qt.size(840, 600)
    Widget {
        anchors { fill: parent; margins: 64; topMargin: 152; bottomMargin: Style.space }
        Widget {
            objectName: "m_VerifyGroup"
            anchors.fill: parent
            Column {
                width: parent.width
                spacing: 24
                InputField { objectName: "m_PhoneNumberInputField"; width: parent.width; icon: "UI/Icon2/user"; placeholder: "Account.PhoneOrEmail"; contentType: InputFieldBase.EmailAddress; next: code.field }
                CodeFields { id: code; width: parent.width; next: proceed }
                LabelButton { id: proceed; objectName: "m_NextButton"; width: parent.width; text: "Password.Next" }
            }
        }
        Widget {
            objectName: "m_ResetGroup"
            anchors.fill: parent
            active: false
            Column {
                width: parent.width
                spacing: 24
                InputField {
                    objectName: "m_NewPasswordInputField"
                    width: parent.width
                    icon: "UI/Icon2/lock"
                    placeholder: "Password.MinimumLength"
                    contentType: InputFieldBase.Password
                    next: repetition
                }
                InputField {
                    id: repetition
                    objectName: "m_VerifyPasswordInputField"
                    width: parent.width
                    icon: "UI/Icon2/lock"
                    placeholder: "Password.Repeat"
                    contentType: InputFieldBase.Password
                    next: confirm
                }
                LabelButton { id: confirm; objectName: "m_ConfirmButton"; width: parent.width; text: "30222" }
            }
        }
        TipRow { anchors.bottom: parent.bottom; width: parent.width }
        Widget { anchors.fill: parent; takesTouches: true; active: proceed.busy || confirm.busy }
    }
}
