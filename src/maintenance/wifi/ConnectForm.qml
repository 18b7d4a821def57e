import QtQuick
import Forms
import Ui

Widget {
    takesTouches: true
    Ground {}

    component Wifi: LabelButton { width: 480; icon: "UI/Icon2/wifi"; text: "Connect.OpenWifi" }
    component Key: LabelButton { width: 300; kind: "secondary"; icon: "UI/Icon2/key"; text: "Connect.Password" }

    Widget {
        objectName: "m_SafeAreaPanel"
        anchors.fill: parent
        BackButton {}
        Label { objectName: "m_TitleText"; x: 168; y: 32; height: Style.touch; text: "Connect.Title"; fontSize: Style.title; bold: true }

        Widget {
            objectName: "m_ConnectModeButtonsGroup"
            anchors.fill: parent
            component Way: Button {
                id: way
                property alias icon: sign.source
                property alias title: title.text
                property alias note: note.text
                implicitWidth: 720
                implicitHeight: 560
                Card { anchors.fill: parent; color: way.pressed ? Style.accentSoft : Style.card }
                Rectangle {
                    anchors { horizontalCenter: parent.horizontalCenter; top: parent.top; topMargin: 72 }
                    width: 200
                    height: 200
                    radius: 100
                    color: Style.accentSoft
                    Picture { id: sign; anchors.centerIn: parent; width: 112; height: 112; color: Style.accent }
                }
                Label { id: title; x: 48; y: 320; width: parent.width - 96; height: 72; alignment: Qt.AlignCenter; fontSize: Style.title; bestFit: true; bold: true }
                Label { id: note; x: 48; y: 400; width: parent.width - 96; alignment: Qt.AlignCenter; color: Style.quietText }
            }
            Row {
                anchors.centerIn: parent
                spacing: 64
                Way { objectName: "m_WifiConnectButton"; icon: "UI/Icon2/drone"; title: "Connect.Direct"; note: "Connect.DirectNote" }
                Way { objectName: "m_RouterConnectButton"; icon: "UI/Icon2/router"; title: "Connect.Router"; note: "Connect.RouterNote" }
            }
        }

        Widget {
            objectName: "m_WiFiModePanel"
            active: false
            anchors.fill: parent
            Card {
                anchors.centerIn: parent
                width: 1480
                height: 720
                Column {
                    anchors { left: parent.left; right: parent.right; margins: 64 }
                    y: 64
                    spacing: 40
                    StepRow { number: "1"; text: "Connect.TurnOn" }
                    StepRow { number: "2"; text: "Connect.JoinDrone"; Key { objectName: "m_WifiPasswordButton" } }
                    StepRow { number: "3"; text: "Connect.Return" }
                }
                Row {
                    anchors { horizontalCenter: parent.horizontalCenter; bottom: parent.bottom; bottomMargin: 64 }
                    spacing: Style.gap
                    LabelButton { objectName: "m_ResetButton"; width: 480; kind: "quiet"; text: "Connect.PasswordFails" }
                    Wifi { objectName: "m_DirectPanelConnectButton" }
                }
            }
        }

        Widget {
            objectName: "m_RouterModePanel"
            active: false
            anchors.fill: parent
            ChoiceRow {
                anchors.horizontalCenter: parent.horizontalCenter
                y: 32
                ChoiceButton { objectName: "m_ModifyRouterWifiButton"; width: 360; text: "Connect.SetUpRouter"; chosen: true }
                ChoiceButton { objectName: "m_ModifyDeviceWifiButton"; width: 360; text: "Connect.SetUpDrone" }
            }
            component Page: Widget {
                default property alias contents: column.data
                anchors { fill: parent; topMargin: 152; bottomMargin: 48 }
                Card { anchors.horizontalCenter: parent.horizontalCenter; width: 1640; height: column.height + 112 }
                Column {
                    id: column
                    anchors.horizontalCenter: parent.horizontalCenter
                    y: 56
                    width: 1640 - 128
                    spacing: Style.space
                }
            }
            Page {
                objectName: "m_ModifyRouterWifiPanel"
                StepRow { number: "1"; text: "Connect.NameRouter" }
                StepRow { number: "2"; text: "Connect.JoinRouter"; Wifi { objectName: "m_RouterPanelConnectButton" } }
                Label { height: 88; text: "Connect.RouterGuides"; alignment: Qt.AlignLeft | Qt.AlignBottom; fontSize: Style.heading; bold: true }
                Grid {
                    id: makes
                    width: parent.width
                    columns: 4
                    spacing: Style.gap
                    component Make: LabelButton { width: (makes.width - 3 * Style.gap) / 4; kind: "secondary" }
                    Make { objectName: "m_HuaweiButton"; text: "Huawei" }
                    Make { objectName: "m_TendaButton"; text: "Tenda" }
                    Make { objectName: "m_MiWifiButton"; text: "MiWiFi" }
                    Make { objectName: "m_TPLinkButton"; text: "TP-Link" }
                    Make { objectName: "m_MercuryButton"; text: "Mercury" }
                    Make { objectName: "m_360SafeButton"; text: "360" }
                    Make { objectName: "m_RouterHelpButton"; text: "Connect.AnyRouter" }
                }
            }
            Page {
                objectName: "m_ModifyDeviceWifiPanel"
                active: false
                StepRow {
                    number: "1"
                    text: "Connect.JoinDrone"
                    Key { objectName: "m_DevicePasswordButton" }
                    Wifi { objectName: "m_DevicePanelConnectButton01" }
                }
                StepRow { number: "2"; text: "Connect.TellDrone"; LabelButton { objectName: "m_GetWifiButton"; width: 480; kind: "secondary"; text: "Connect.ReadFromDrone" } }
                Row {
                    x: 88
                    width: parent.width - x
                    spacing: Style.gap
                    component Field: InputField { width: (parent.width - 480 - 2 * Style.gap) / 2 }
                    Field { objectName: "m_RouteNameInputField"; icon: "UI/Icon2/router"; placeholder: "Connect.RouterName"; next: password }
                    Field { id: password; objectName: "m_RoutePwdInputField"; icon: "UI/Icon2/lock"; placeholder: "Connect.RouterPassword"; next: save }
                    LabelButton { id: save; objectName: "m_ModifyWifiButton"; width: 480; text: "Connect.SaveToDrone" }
                }
                StepRow { number: "3"; text: "Connect.JoinRouter"; Wifi { objectName: "m_DevicePanelConnectButton02" } }
                Rectangle { width: parent.width; height: 2; color: Style.line }
                StepRow {
                    icon: "UI/Icon2/wifi"
                    text: "DroneWifi.Band"
                    component Mode: LabelButton { width: 240; kind: "secondary" }
                    Mode { objectName: "m_SwitchSTAModeButton"; width: 400; text: "Connect.StationMode" }
                    Mode { objectName: "m_Switch24GModeButton"; text: "2.4 GHz" }
                    Mode { objectName: "m_Switch58GModeButton"; text: "5.8 GHz" }
                }
            }
        }
    }

    DialogFrame {
        objectName: "m_PasswordPanel"
        active: false
        title: "Connect.PasswordTitle"
        cardSize: "1120x640"
        Column {
            anchors { left: parent.left; right: parent.right; margins: 80 }
            y: 152
            spacing: Style.space
            Label { width: parent.width; text: "Connect.PasswordOnLabel" }
            Label { width: parent.width; text: "Connect.PasswordWasChanged"; color: Style.quietText }
        }
        LabelButton { objectName: "m_ClosePasswordPanelButton"; anchors { horizontalCenter: parent.horizontalCenter; bottom: parent.bottom; bottomMargin: 48 } width: 280; text: "90002" }
    }
}
