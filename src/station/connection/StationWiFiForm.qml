import QtQuick
import Ui

Widget {
    takesTouches: true
    Ground {}

    Widget {
        objectName: "m_SafeAreaPanel"
        anchors.fill: parent
        BackButton {}
        Label { x: 168; y: 32; width: parent.width - 216; height: Style.touch; text: "StationWifi.Title"; fontSize: Style.title; bestFit: true; bold: true }

        Card {
            anchors { horizontalCenter: parent.horizontalCenter; top: parent.top; topMargin: 168 }
            width: 1640
            height: steps.height + 128
            Column {
                id: steps
                anchors { left: parent.left; right: parent.right; margins: 64 }
                y: 64
                spacing: Style.space
                StepRow {
                    number: "1"
                    text: "StationWifi.Join"
                    LabelButton { objectName: "m_ResetStationButton"; width: 400; kind: "quiet"; text: "StationWifi.NotFound" }
                    LabelButton { objectName: "m_WiFiButton"; width: 480; kind: "secondary"; icon: "UI/Icon2/wifi"; text: "Connect.OpenWifi" }
                }
                StepRow { number: "2"; text: "StationWifi.TellRouter" }
                Row {
                    x: 88
                    width: parent.width - x
                    spacing: Style.gap
                    component Field: InputField { width: (parent.width - 320 - 2 * Style.gap) / 2 }
                    Field { objectName: "m_RouterNameInputField"; icon: "UI/Icon2/router"; placeholder: "Connect.RouterName"; next: password }
                    Field { id: password; objectName: "m_RouterPasswordInputField"; icon: "UI/Icon2/lock"; placeholder: "Connect.RouterPassword"; contentType: InputFieldBase.Password; next: send }
                    LabelButton { id: send; objectName: "m_ModifyButton"; width: 320; icon: "UI/Icon2/send"; text: "Console.Send" }
                }
                Column {
                    x: 88
                    width: parent.width - x
                    spacing: 8
                    component Example: Label { width: parent.width; fontSize: Style.small; color: Style.quietText }
                    Example { text: "StationWifi.Examples" }
                    Example { objectName: "m_WiFi01Text" }
                    Example { objectName: "m_WiFi02Text" }
                }
                StepRow { number: "3"; text: "Connect.JoinRouter" }
            }
        }
    }

    DialogFrame {
        objectName: "m_ResetStationDialog"
        active: false
        title: "StationWifi.NotFound"
        cardSize: "1120x600"
        Column {
            anchors { left: parent.left; right: parent.right; margins: 80 }
            y: 152
            spacing: Style.space
            Label { width: parent.width; text: "StationWifi.Reset" }
            Label { width: parent.width; text: "StationWifi.AfterReset"; color: Style.quietText }
        }
        LabelButton { objectName: "m_CloseResetStationDialogButton"; anchors { horizontalCenter: parent.horizontalCenter; bottom: parent.bottom; bottomMargin: 48 } width: 280; text: "20052" }
    }
}
