import QtQuick
import Ui

DialogFrame {
    title: "Support.Feedback"
    cardSize: Qt.size(1280, 940)
    IconButton {
        objectName: "m_CloseFeedbackButton"
        anchors { right: parent.right; top: parent.top; margins: 28 }
        icon: "UI/Icon2/x"
    }
    Column {
        anchors { fill: parent; margins: 64; topMargin: 136; bottomMargin: 48 }
        spacing: Style.space
        ToggleGroup {
            width: parent.width
            height: 2 * Style.touch
            Grid {
                columns: 2
                component Reason: RadioButton { width: 576 }
                Reason { objectName: "m_BugToggle"; text: "Feedback.Bug"; isOn: true }
                Reason { objectName: "m_SoftwareToggle"; text: "Feedback.Software" }
                Reason { objectName: "m_HardwareToggle"; text: "Feedback.Hardware" }
                Reason { objectName: "m_OtherToggle"; text: "Feedback.Other" }
            }
        }
        InputField { objectName: "m_QuestionInputField"; width: parent.width; placeholder: "Feedback.Question" }
        Row {
            spacing: Style.space
            ButtonBase {
                id: select
                objectName: "m_SelectButton"
                property bool linked: false
                width: 320
                height: Style.touch
                Rectangle {
                    anchors.fill: parent
                    radius: Style.radius
                    color: select.linked ? Qt.rgba(0.3372549, 0.6352941, 1, 1) : Qt.rgba(0.9921569, 0.5686275, 0.2196078, 1)
                    opacity: select.pressed ? 0.7 : 1
                }
                Label { anchors { fill: parent; margins: 8 } alignment: Qt.AlignCenter; bestFit: true; text: select.linked ? "11314" : "11308" }
            }
            Label { objectName: "m_FlightLogText"; width: 800; height: Style.touch; bestFit: true; color: Style.quietText }
        }
        Row {
            spacing: 38
            Repeater {
                model: 6
                ButtonBase {
                    id: place
                    required property int index
                    objectName: "m_PictureButtons" + index
                    width: 160
                    height: 160
                    Rectangle { anchors.fill: parent; radius: Style.radius; color: place.pressed ? Style.accentSoft : Style.sunken }
                    Picture { anchors.centerIn: parent; width: 60; height: 60; source: "UI/Icon2/plus"; color: place.interactableInHierarchy ? Style.accent : Style.disabledText }
                    RawImage { objectName: "m_Picture"; anchors.fill: parent }
                }
            }
        }
        LabelButton { objectName: "m_SubmitButton"; anchors.horizontalCenter: parent.horizontalCenter; width: 400; text: "90002" }
    }
}
