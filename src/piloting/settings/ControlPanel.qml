import QtQuick
import Forms
import Ui

Widget {
    implicitWidth: 1240
    implicitHeight: 800
    ScrollView {
        anchors.fill: parent
        clip: true
        Column {
            width: parent.width
            SettingRow {
                icon: "UI/Icon2/bulb"
                title: "13410"
                ChoiceRow {
                    ChoiceButton { objectName: "m_LightOffButton"; text: "13411" }
                    ChoiceButton { objectName: "m_LowLightIntensityButton"; text: "13412" }
                    ChoiceButton { objectName: "m_MediumLightIntensityButton"; text: "13413" }
                    ChoiceButton { objectName: "m_HighLightIntensityButton"; text: "13414" }
                }
            }
            SettingRow {
                objectName: "m_MovingSpeedGroup"
                icon: "UI/Icon2/gauge"
                title: "13415"
                ChoiceRow {
                    ChoiceButton { objectName: "m_LowSpeedButton"; text: "12011" }
                    ChoiceButton { objectName: "m_MediumSpeedButton"; text: "12012" }
                    ChoiceButton { objectName: "m_HighSpeedButton"; text: "12013" }
                }
            }
            SettingRow {
                icon: "UI/Icon2/plane-arrival"
                title: "13416"
                ChoiceRow {
                    ChoiceButton { objectName: "m_SlowLandingButton"; text: "12011" }
                    ChoiceButton { objectName: "m_FastLandingButton"; text: "12013" }
                }
            }
            SettingRow {
                icon: "UI/Icon2/rotate-clockwise"
                title: "13417"
                ChoiceRow {
                    ChoiceButton { objectName: "m_LowSensitivityButton"; text: "13412" }
                    ChoiceButton { objectName: "m_MediumSensitivityButton"; text: "13413" }
                    ChoiceButton { objectName: "m_HighSensitivityButton"; text: "13414" }
                }
            }
            SettingRow {
                icon: "UI/Icon2/device-gamepad-2"
                title: "13418"
                IconButton { objectName: "m_JapaneseAmericanHelpButton"; icon: "UI/Icon2/help" }
                ChoiceRow {
                    ChoiceButton { objectName: "m_JapaneseButton"; text: "13419" }
                    ChoiceButton { objectName: "m_AmericanButton"; text: "13420" }
                }
            }
            SettingRow {
                objectName: "m_KeyboardMouseGroup"
                icon: "UI/Icon2/mouse"
                title: "13421"
                IconButton { objectName: "m_KeyboardMouseHelpButton"; icon: "UI/Icon2/help" }
                ChoiceRow {
                    ChoiceButton { objectName: "m_MouseButton"; text: "13422" }
                    ChoiceButton { objectName: "m_KeyboardButton"; text: "13423" }
                }
            }
            SettingRow {
                objectName: "m_ButtonsLayoutGroup"
                icon: "UI/Icon2/hand-finger"
                title: "13424"
                LabelButton { objectName: "m_CustomButton"; kind: "secondary"; icon: "UI/Icon2/arrows-move"; text: "13425" }
                Toggle { objectName: "m_DynamicButton" }
            }
            SettingRow {
                icon: "UI/Icon2/viewfinder"
                title: "13426"
                ChoiceRow {
                    ChoiceButton { objectName: "m_CircleCrossButton"; icon: "UI/Icon2/current-location" }
                    ChoiceButton { objectName: "m_RectangleCrossButton"; icon: "UI/Icon2/focus-centered" }
                }
            }
            SettingRow { icon: "UI/Icon2/shield-check"; title: "13289"; Toggle { objectName: "m_AvoidanceButton" } }
            SettingRow { icon: "UI/Icon2/bolt"; title: "13290"; Toggle { objectName: "m_LaserButton" } }
            SettingRow { icon: "UI/Icon2/device-mobile-vibration"; title: "13427"; Toggle { objectName: "m_VibrateButton" } }
            SettingRow { icon: "UI/Icon2/arrow-bar-to-down"; title: "13428"; Toggle { objectName: "m_AutoLandButton" } }
            SettingRow {
                icon: "UI/Icon2/battery-1"
                title: "13429"
                InputField { objectName: "m_LowPowerInputField"; width: 160; contentType: InputFieldBase.IntegerNumber; characterLimit: 3; clearable: false }
            }
            component Calibration: SettingRow {
                property alias button: button.objectName
                LabelButton { id: button; kind: "secondary"; text: "13430" }
            }
            Calibration { icon: "UI/Icon2/ruler-measure"; title: "13431"; button: "m_AvoidanceCalibrateButton" }
            Calibration { icon: "UI/Icon2/rotate-3d"; title: "13285"; button: "m_IMUCalibrateButton" }
            Calibration { icon: "UI/Icon2/target"; title: "13432"; button: "m_DeviationCalibrateButton" }
        }
    }

    component Note: Label { anchors.horizontalCenter: parent.horizontalCenter; fontSize: Style.small; color: Style.quietText }
    GuideSheet {
        objectName: "m_JapaneseAmericanPanel"
        active: false
        title: "13418"
        closeName: "m_CloseJapaneseAmericanPanelButton"
        component Hand: Column {
            property alias title: title.text
            property alias leftSigns: left.signs
            property alias rightSigns: right.signs
            property alias leftNote: leftNote.text
            property alias rightNote: rightNote.text
            spacing: Style.gap
            Label { id: title; anchors.horizontalCenter: parent.horizontalCenter; bold: true }
            Row {
                spacing: 32
                Column { spacing: Style.gap; StickGuide { id: left } Note { id: leftNote } Note { text: "13435" } }
                Column { spacing: Style.gap; StickGuide { id: right } Note { id: rightNote } Note { text: "13436" } }
            }
        }
        Row {
            anchors.centerIn: parent
            spacing: 80
            Hand {
                title: "13419"
                leftSigns: ["arrow-up", "arrow-down", "rotate", "rotate-clockwise"]
                leftNote: "13433"
                rightSigns: ["arrow-bar-to-up", "arrow-bar-to-down", "arrow-left", "arrow-right"]
                rightNote: "13434"
            }
            Hand {
                title: "13420"
                leftSigns: ["arrow-bar-to-up", "arrow-bar-to-down", "rotate", "rotate-clockwise"]
                leftNote: "13434"
                rightSigns: ["arrow-up", "arrow-down", "arrow-left", "arrow-right"]
                rightNote: "13433"
            }
        }
    }
    GuideSheet {
        objectName: "m_KeyboardMousePanel"
        active: false
        title: "13421"
        closeName: "m_CloseKeyboardMousePanelButton"
        component Key: Row {
            property alias key: key.text
            property alias note: note.text
            spacing: Style.gap
            Rectangle {
                width: key.width + 48
                height: 72
                radius: 14
                color: Style.accentSoft
                Label { id: key; anchors.centerIn: parent; bold: true; color: Style.accent }
            }
            Label { id: note; anchors.verticalCenter: parent.verticalCenter }
        }
        Column {
            anchors.centerIn: parent
            spacing: 56
            Row {
                anchors.horizontalCenter: parent.horizontalCenter
                spacing: 96
                StickGuide { signs: ["W", "S", "A", "D"] }
                Column { spacing: Style.gap; StickGuide { signs: ["I", "K", "J", "L"] } Note { text: "13423" } }
                Column {
                    spacing: Style.gap
                    Picture { width: 260; height: 260; source: "UI/Icon2/mouse"; color: Style.accent }
                    Note { text: "13422" }
                }
            }
            Row {
                anchors.horizontalCenter: parent.horizontalCenter
                spacing: 64
                Key { key: "9  0"; note: "13447" }
                Key { key: "␣"; note: "13437" }
            }
        }
    }
}
