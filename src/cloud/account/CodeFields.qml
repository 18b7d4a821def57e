import QtQuick
import Ui

// The code that the cloud has sent, and the button that asks for one.
Widget {
    readonly property alias field: code
    property alias next: code.next  // after the code
    implicitHeight: Style.touch
    InputField {
        id: code
        objectName: "m_VerificationCodeInputField"
        width: parent.width - 256
        icon: "UI/Icon2/key"
        placeholder: "Account.Code"
        contentType: InputFieldBase.Alphanumeric
    }
    LabelButton {
        objectName: "m_SendVerificationCodeButton"
        labelName: "m_SendVerificationCodeText"
        anchors.right: parent.right
        width: 240
        kind: "secondary"
        text: "10006"
        fontSize: Style.small
    }
}
