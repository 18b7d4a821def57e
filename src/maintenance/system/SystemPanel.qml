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
            ListRow { objectName: "m_LanguageButton"; width: parent.width - Style.space; icon: "UI/Icon2/language"; title: "Settings.Language"; opens: true }
            SettingRow {
                id: software
                property alias action: upgrade.text
                property bool usable: false
                objectName: "m_SoftwareVersionPanel"
                icon: "UI/Icon2/info-circle"
                LabelButton { id: upgrade; objectName: "m_UpgradeButton"; width: 400; kind: software.usable ? "primary" : "secondary"; interactable: software.usable; text: "12314" }
            }
            SettingRow { icon: "UI/Icon2/music"; title: "Settings.Music"; Toggle { objectName: "m_MusicButton" } }
            SettingRow { icon: "UI/Icon2/volume"; title: "Settings.Sounds"; Toggle { objectName: "m_SoundButton" } }
            AccessPointPanel { objectName: "m_AccessPointPanel" }
            SettingRow { icon: "UI/Icon2/sparkles"; title: "Settings.ImproveProduct"; Toggle { objectName: "m_ImproveButton" } }
            SettingRow { icon: "UI/Icon2/trophy"; title: "Settings.ShowProgress"; Toggle { objectName: "m_GrowUpButton" } }
            component Door: ListRow { width: parent.width - Style.space; opens: true }
            Item { width: 1; height: Style.space }
            Column {
                width: parent.width
                spacing: Style.gap
                Door { objectName: "m_AuthenticationButton"; icon: "UI/Icon2/school"; title: "Rules.Title" }
                Door { objectName: "m_DeregistrationButton"; icon: "UI/Icon2/drone-off"; title: "Settings.CancelRegistration" }
                Door { objectName: "m_UserAggrementButton"; icon: "UI/Icon2/info-circle"; title: "Login.Terms" }
                Door { objectName: "m_NormalGuideButton"; icon: "UI/Icon2/lock"; title: "Login.Privacy" }
                Door { objectName: "m_ChildrenGuideButton"; icon: "UI/Icon2/heart"; title: "Settings.ChildrenPrivacy" }
            }
            Item { width: 1; height: Style.space }
        }
    }
    APWiFiChannelPanel { objectName: "m_APWiFiChannelPanel"; active: false }
}
