import QtQuick
import Ui

// The picture on the left, the way in on the right. Phones have 810 units of height.
Widget {
    id: form
    readonly property bool isHigh: height > 900

    component Link: ButtonBase {
        property alias text: linkText.text
        width: linkText.implicitWidth + 24
        height: 64
        Label {
            id: linkText
            anchors.centerIn: parent
            fontSize: Style.small
            underline: true
            color: parent.pressed ? Style.accentPressed : Style.accent
        }
    }

    LoginScenery { anchors.fill: parent; room: card.x }

    Widget {
        objectName: "m_SafeAreaPanel"
        anchors.fill: parent
        Row {
            id: brand
            anchors { left: parent.left; top: parent.top; margins: 40 }
            height: Style.touch
            spacing: Style.gap
            Picture { width: 72; height: 72; anchors.verticalCenter: parent.verticalCenter; source: "UI/Logo" }
            Label { height: parent.height; text: "Whirligig"; fontSize: Style.title; bold: true }
        }
        Dropdown {
            objectName: "m_LanguageDropdown"
            anchors { right: card.left; rightMargin: 40; verticalCenter: brand.verticalCenter }
            width: 260
        }
        Label {
            anchors { left: brand.left; right: card.left; rightMargin: 40; top: brand.bottom; topMargin: form.isHigh ? 56 : 16 }
            text: "Login.Greeting"
            fontSize: Style.display
            bold: true
        }
        Row {
            anchors { left: brand.left; bottom: parent.bottom }
            height: Style.touch
            spacing: Style.space
            Label { objectName: "m_VersionText"; height: parent.height; fontSize: Style.small; color: "#0b3b20" }
            ButtonBase {
                objectName: "m_LogoffButton"
                width: logoff.implicitWidth
                height: parent.height
                Label { id: logoff; height: parent.height; text: "Account.Delete"; fontSize: Style.small; underline: true; color: "#0b3b20" }
            }
        }

        Card {
            id: card
            anchors { right: parent.right; rightMargin: 40; verticalCenter: parent.verticalCenter }
            width: 700
            height: content.height + Style.space + 48
            Column {
                id: content
                x: Style.space
                y: Style.space
                width: parent.width - 2 * Style.space
                spacing: form.isHigh ? 24 : 12
                SegmentedTabs {
                    width: parent.width
                    Tab { objectName: "m_PasswordGroupButton"; width: 240; text: "Login.ByPassword"; isOn: true }
                    Tab { objectName: "m_VerifyGroupButton"; width: content.width - 258; text: "Login.ByCode" }
                }
                InputField {
                    objectName: "m_AccountInputField"
                    width: parent.width
                    icon: "UI/Icon2/user"
                    placeholder: "Account.PhoneOrEmail"
                    contentType: InputFieldBase.EmailAddress
                    next: code.active ? code.field : password
                }
                Item {
                    width: parent.width
                    height: Style.touch
                    Widget {
                        objectName: "m_PasswordLoginGroup"
                        anchors.fill: parent
                        InputField {
                            id: password
                            objectName: "m_PasswordInputField"
                            anchors { left: parent.left; right: forgotten.left; rightMargin: Style.gap }
                            icon: "UI/Icon2/lock"
                            placeholder: "Login.Password"
                            contentType: InputFieldBase.Password
                            next: enter
                        }
                        Link { id: forgotten; objectName: "m_ResetPasswordButton"; anchors.right: parent.right; height: parent.height; text: "Login.ForgotPassword" }
                    }
                    CodeFields { id: code; objectName: "m_VerifyCodeLoginGroup"; anchors.fill: parent; active: false; next: enter }
                }
                SlideToVerify { objectName: "m_ManualVerificationSlider"; width: parent.width; text: "Login.SlideRight" }
                Item {
                    width: parent.width
                    height: 128
                    Checkbox { objectName: "m_AgreeToggle"; width: parent.width; height: 64; text: "Login.Accept" }
                    Row {
                        x: 52
                        y: 64
                        Link { objectName: "m_UserAgreementButton"; text: "Login.Terms" }
                        Link { objectName: "m_NormalGuideButton"; text: "Login.Privacy" }
                        Link { objectName: "m_ChildrenGuideButton"; text: "Login.ChildrenPrivacy" }
                    }
                }
                Row {
                    spacing: Style.gap
                    LabelButton {
                        id: enter
                        objectName: "m_RegisterOrLoginButton"
                        labelName: "m_LoginText"
                        width: guest.active ? content.width - guest.width - Style.gap : content.width
                        text: "Login.SignIn"
                    }
                    LabelButton { id: guest; objectName: "m_VisitorLoginButton"; width: 220; kind: "secondary"; text: "Login.AsGuest" }
                }
            }
            TipRow { anchors { left: parent.left; right: parent.right; verticalCenter: parent.bottom } }
        }
    }
    Widget { anchors.fill: parent; takesTouches: true; active: enter.busy }  // one way in at a time

    LogoffPanel { objectName: "m_LogoffPanel"; active: false }
}
