import QtQuick
import Ui

DialogFrame {
    title: "Registration.Cancel"
    cardSize: Qt.size(1040, 800)
    IconButton {
        objectName: "m_ReturnButton"
        anchors { left: parent.left; top: parent.top; margins: 28 }
        icon: "UI/Icon2/arrow-left"
    }
    Widget {
        objectName: "m_OperateGroup"
        anchors { fill: parent; margins: 64; topMargin: 144 }
        Label { objectName: "m_SNCodeText"; width: parent.width; height: 56; alignment: Qt.AlignCenter; bold: true }
        ToggleGroup {
            objectName: "m_ReasonGroup"
            y: 80
            width: parent.width
            height: 4 * Style.touch
            Column {
                width: parent.width
                RadioButton { objectName: "m_QuitToggle"; width: parent.width; text: "Registration.ReasonStopped"; isOn: true }
                RadioButton { objectName: "m_ScrapToggle"; width: parent.width; text: "Registration.ReasonScrapped" }
                RadioButton { objectName: "m_OwnershipToggle"; width: parent.width; text: "Registration.ReasonNewOwner" }
                RadioButton { objectName: "m_OtherToggle"; width: parent.width; text: "Registration.ReasonOther" }
            }
        }
        Row {
            anchors { horizontalCenter: parent.horizontalCenter; bottom: parent.bottom }
            spacing: Style.gap
            LabelButton { objectName: "m_AppButton"; width: 440; kind: "secondary"; text: "Registration.App" }
            LabelButton { objectName: "m_DeregistrationButton"; width: 440; text: "Registration.Cancel" }
        }
    }
    Widget {
        objectName: "m_AppDownloadGroup"
        active: false
        anchors { fill: parent; margins: 64; topMargin: 144 }
        Row {
            anchors.centerIn: parent
            spacing: Style.gap
            LabelButton { objectName: "m_iOSAppDownloadButton"; width: 400; kind: "secondary"; text: "Registration.AppForIOS" }
            LabelButton { objectName: "m_AndroidAppDownloadButton"; width: 400; kind: "secondary"; text: "Registration.AppForAndroid" }
        }
    }
    Widget {
        objectName: "m_OperateDialog"
        active: false
        anchors.fill: parent
        takesTouches: true
        Rectangle { anchors.fill: parent; radius: Style.cardRadius; color: Style.backdrop }
        Card {
            sizeDelta: "720x360"
            Widget {  // all above the buttons
                anchors { left: parent.left; right: parent.right; top: parent.top }
                height: 232
                Label { objectName: "m_DescriptionText"; sizeDelta: "640x80"; alignment: Qt.AlignCenter; fontSize: Style.heading }
            }
            Spinner { objectName: "m_OperateImage"; anchors { horizontalCenter: parent.horizontalCenter; bottom: parent.bottom; bottomMargin: 56 } }
            Widget {
                objectName: "m_OperateButtons"
                anchors { left: parent.left; right: parent.right; bottom: parent.bottom; bottomMargin: 40 }
                height: Style.touch
                Row {
                    anchors.horizontalCenter: parent.horizontalCenter
                    spacing: Style.gap
                    LabelButton { objectName: "m_CancelOperateDialogButton"; width: 280; kind: "secondary"; text: "90001" }
                    LabelButton { objectName: "m_ConfirmOperateDialogButton"; width: 280; text: "90002" }
                }
            }
        }
    }
}
