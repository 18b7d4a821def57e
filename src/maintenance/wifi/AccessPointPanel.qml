import QtQuick
import Forms
import Ui

Widget {
    width: parent ? parent.width : 0
    implicitHeight: rows.height
    Column {
        id: rows
        width: parent.width
        SettingRow {
            objectName: "m_APWiFiGroup"
            icon: "UI/Icon2/wifi"
            title: "DroneWifi.NameAndPassword"
            LabelButton { objectName: "m_APWiFiButton"; kind: "secondary"; text: "DroneWifi.Change" }
        }
        SettingRow { icon: "UI/Icon2/eye"; title: "DroneWifi.IsVisible"; Toggle { objectName: "m_WiFiBroadcastButton" } }
        SettingRow {
            objectName: "m_WiFiBandGroup"
            icon: "UI/Icon2/router"
            title: "DroneWifi.Band"
            ChoiceRow {
                ChoiceButton { objectName: "m_WiFi24GBandButton"; text: "2.4 GHz" }
                ChoiceButton { objectName: "m_WiFi52GBandButton"; active: false; text: "5.2 GHz" }
                ChoiceButton { objectName: "m_WiFi58GBandButton"; text: "5.8 GHz" }
            }
        }
        SettingRow {
            objectName: "m_WiFiChannelGroup"
            icon: "UI/Icon2/antenna-bars-5"
            title: "DroneWifi.Channel"
            LabelButton { objectName: "m_SwitchChannelButton"; width: 400; kind: "secondary"; text: "40109" }
        }
    }
}
