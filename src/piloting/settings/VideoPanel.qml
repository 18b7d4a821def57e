import QtQuick
import Forms
import Ui

ScrollView {
    implicitWidth: 1240
    implicitHeight: 800
    clip: true
    Column {
        width: parent.width
        SettingRow { icon: "UI/Icon2/heart"; title: "Settings.HealthBar"; Toggle { objectName: "m_HpButton" } }
        SettingRow { objectName: "m_CrossGroup"; icon: "UI/Icon2/viewfinder"; title: "Settings.AimingCross"; Toggle { objectName: "m_CrossButton" } }
        SettingRow { icon: "UI/Icon2/aspect-ratio"; title: "Settings.FitToScreen"; Toggle { objectName: "m_ScreenMatchButton" } }
        SettingRow {
            objectName: "m_ResolutionGroup"
            icon: "UI/Icon2/video"
            title: "Settings.VideoResolution"
            ChoiceRow {
                ChoiceButton { objectName: "m_LowResolutionButton"; text: "720/25fps" }
                ChoiceButton { objectName: "m_HighResolutionButton"; text: "1080/25fps" }
            }
        }
        SettingRow {
            icon: "UI/Icon2/bulb"
            title: "12022"
            ChoiceRow {
                ChoiceButton { objectName: "m_LowFrequencyButton"; text: "50 Hz" }
                ChoiceButton { objectName: "m_HighFrequencyButton"; text: "60 Hz" }
            }
        }
        SettingRow { objectName: "m_DBMGroup"; icon: "UI/Icon2/antenna-bars-5"; title: "Settings.HighTransmitPower"; Toggle { objectName: "m_DBMButton" } }
        SettingRow { icon: "UI/Icon2/lock"; title: "Settings.ScreenLock"; Toggle { objectName: "m_LockScreenButton" } }
        SettingRow {
            icon: "UI/Icon2/sparkles"
            title: "Settings.PictureQuality"
            ChoiceRow {
                ChoiceButton { objectName: "m_LowQualityButton"; text: "Settings.Low" }
                ChoiceButton { objectName: "m_MediumQualityButton"; text: "Settings.Medium" }
                ChoiceButton { objectName: "m_HighQualityButton"; text: "Settings.High" }
            }
        }
        SettingRow { icon: "UI/Icon2/volume"; title: "Settings.ShutterSound"; Toggle { objectName: "m_ShutterButton" } }
        SettingRow {
            icon: "UI/Icon2/camera"
            title: "Settings.CameraAngle"
            LabelButton { objectName: "m_ResetCameraButton"; kind: "secondary"; text: "Settings.Reset" }
        }
        SettingRow {
            objectName: "m_CrossCalibrateGroup"
            icon: "UI/Icon2/target"
            title: "Settings.AimingCross"
            LabelButton { objectName: "m_CalibrateButtton"; kind: "secondary"; text: "Settings.Calibrate" }
        }
        SettingRow {
            objectName: "m_CertifyGroup"
            icon: "UI/Icon2/bolt"
            title: "Settings.LaserCertification"
            Slider { objectName: "m_CertifySlider"; width: 480; maxValue: 30; wholeNumbers: true }
            InputField { objectName: "m_CertifyInputField"; width: 120; contentType: InputFieldBase.IntegerNumber; characterLimit: 3; clearable: false }
        }
        SettingRow {
            objectName: "m_DeveloperGroup"
            icon: "UI/Icon2/code"
            title: "Settings.DeveloperMode"
            InputField { objectName: "m_PasswordInputField"; width: 400; contentType: InputFieldBase.Password; placeholder: "Settings.AccessCode" }
            Toggle { objectName: "m_DeveloperModeButton" }
        }
        Widget {
            objectName: "m_MultipleGroup"
            width: parent.width
            implicitHeight: Style.touch
            ButtonBase { objectName: "m_MultipleButton"; anchors.fill: parent }
        }
    }
}
