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
                title: "Settings.DroneLights"
                ChoiceRow {
                    ChoiceButton { objectName: "m_LightOffButton"; text: "Settings.Off" }
                    ChoiceButton { objectName: "m_LowLightIntensityButton"; text: "Settings.Low" }
                    ChoiceButton { objectName: "m_MediumLightIntensityButton"; text: "Settings.Medium" }
                    ChoiceButton { objectName: "m_HighLightIntensityButton"; text: "Settings.High" }
                }
            }
            SettingRow {
                objectName: "m_MovingSpeedGroup"
                icon: "UI/Icon2/gauge"
                title: "Settings.FlyingSpeed"
                ChoiceRow {
                    ChoiceButton { objectName: "m_LowSpeedButton"; text: "12011" }
                    ChoiceButton { objectName: "m_MediumSpeedButton"; text: "12012" }
                    ChoiceButton { objectName: "m_HighSpeedButton"; text: "12013" }
                }
            }
            SettingRow {
                icon: "UI/Icon2/plane-arrival"
                title: "Settings.LandingSpeed"
                ChoiceRow {
                    ChoiceButton { objectName: "m_SlowLandingButton"; text: "12011" }
                    ChoiceButton { objectName: "m_FastLandingButton"; text: "12013" }
                }
            }
            SettingRow {
                icon: "UI/Icon2/rotate-clockwise"
                title: "Settings.TurningSensitivity"
                ChoiceRow {
                    ChoiceButton { objectName: "m_LowSensitivityButton"; text: "Settings.Low" }
                    ChoiceButton { objectName: "m_MediumSensitivityButton"; text: "Settings.Medium" }
                    ChoiceButton { objectName: "m_HighSensitivityButton"; text: "Settings.High" }
                }
            }
            SettingRow {
                icon: "UI/Icon2/device-gamepad-2"
                title: "Settings.StickMode"
                IconButton { objectName: "m_JapaneseAmericanHelpButton"; icon: "UI/Icon2/help" }
                ChoiceRow {
                    ChoiceButton { objectName: "m_JapaneseButton"; text: "Settings.StickModeJapanese" }
                    ChoiceButton { objectName: "m_AmericanButton"; text: "Settings.StickModeAmerican" }
                }
            }
            SettingRow {
                objectName: "m_KeyboardMouseGroup"
                icon: "UI/Icon2/mouse"
                title: "Settings.SteerWith"
                IconButton { objectName: "m_KeyboardMouseHelpButton"; icon: "UI/Icon2/help" }
                ChoiceRow {
                    ChoiceButton { objectName: "m_MouseButton"; text: "Settings.Mouse" }
                    ChoiceButton { objectName: "m_KeyboardButton"; text: "Settings.Keyboard" }
                }
            }
            SettingRow {
                objectName: "m_ButtonsLayoutGroup"
                icon: "UI/Icon2/hand-finger"
                title: "Settings.SticksFollowThumbs"
                LabelButton { objectName: "m_CustomButton"; kind: "secondary"; icon: "UI/Icon2/arrows-move"; text: "Settings.ArrangeControls" }
                Toggle { objectName: "m_DynamicButton" }
            }
            SettingRow {
                icon: "UI/Icon2/viewfinder"
                title: "Settings.AimingCross"
                ChoiceRow {
                    ChoiceButton { objectName: "m_CircleCrossButton"; icon: "UI/Icon2/current-location" }
                    ChoiceButton { objectName: "m_RectangleCrossButton"; icon: "UI/Icon2/focus-centered" }
                }
            }
            SettingRow { icon: "UI/Icon2/shield-check"; title: "Drone.AvoidsObstacles"; Toggle { objectName: "m_AvoidanceButton" } }
            SettingRow { icon: "UI/Icon2/bolt"; title: "Drone.LaserReceiver"; Toggle { objectName: "m_LaserButton" } }
            SettingRow { icon: "UI/Icon2/device-mobile-vibration"; title: "Settings.Vibration"; Toggle { objectName: "m_VibrateButton" } }
            SettingRow { icon: "UI/Icon2/arrow-bar-to-down"; title: "Settings.LandOnLowBattery"; Toggle { objectName: "m_AutoLandButton" } }
            SettingRow {
                icon: "UI/Icon2/battery-1"
                title: "Settings.LowBatteryLimit"
                InputField { objectName: "m_LowPowerInputField"; width: 160; contentType: InputFieldBase.IntegerNumber; characterLimit: 3; clearable: false }
            }
            component Calibration: SettingRow {
                property alias button: button.objectName
                LabelButton { id: button; kind: "secondary"; text: "Settings.Calibrate" }
            }
            Calibration { icon: "UI/Icon2/ruler-measure"; title: "Drone.ObstacleSensors"; button: "m_AvoidanceCalibrateButton" }
            Calibration { icon: "UI/Icon2/rotate-3d"; title: "Drone.MotionSensor"; button: "m_IMUCalibrateButton" }
            Calibration { icon: "UI/Icon2/target"; title: "Settings.Drift"; button: "m_DeviationCalibrateButton" }
        }
    }

    component Note: Label { anchors.horizontalCenter: parent.horizontalCenter; fontSize: Style.small; color: Style.quietText }
    GuideSheet {
        objectName: "m_JapaneseAmericanPanel"
        active: false
        title: "Settings.StickMode"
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
                Column { spacing: Style.gap; StickGuide { id: left } Note { id: leftNote } Note { text: "Settings.Turn" } }
                Column { spacing: Style.gap; StickGuide { id: right } Note { id: rightNote } Note { text: "Settings.LeftRight" } }
            }
        }
        Row {
            anchors.centerIn: parent
            spacing: 80
            Hand {
                title: "Settings.StickModeJapanese"
                leftSigns: ["arrow-up", "arrow-down", "rotate", "rotate-clockwise"]
                leftNote: "Settings.ForwardBack"
                rightSigns: ["arrow-bar-to-up", "arrow-bar-to-down", "arrow-left", "arrow-right"]
                rightNote: "Settings.UpDown"
            }
            Hand {
                title: "Settings.StickModeAmerican"
                leftSigns: ["arrow-bar-to-up", "arrow-bar-to-down", "rotate", "rotate-clockwise"]
                leftNote: "Settings.UpDown"
                rightSigns: ["arrow-up", "arrow-down", "arrow-left", "arrow-right"]
                rightNote: "Settings.ForwardBack"
            }
        }
    }
    GuideSheet {
        objectName: "m_KeyboardMousePanel"
        active: false
        title: "Settings.SteerWith"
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
                Column { spacing: Style.gap; StickGuide { signs: ["I", "K", "J", "L"] } Note { text: "Settings.Keyboard" } }
                Column {
                    spacing: Style.gap
                    Picture { width: 260; height: 260; source: "UI/Icon2/mouse"; color: Style.accent }
                    Note { text: "Settings.Mouse" }
                }
            }
            Row {
                anchors.horizontalCenter: parent.horizontalCenter
                spacing: 64
                Key { key: "9  0"; note: "Settings.CameraAngle" }
                Key { key: "␣"; note: "Settings.Fire" }
            }
        }
    }
}
