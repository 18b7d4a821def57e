import QtQuick
import Ui

DialogFrame {
    title: "DroneWifi.NameAndPassword"
    cardSize: Qt.size(1040, 640)
    Column {
        anchors { left: parent.left; right: parent.right; margins: 80 }
        y: 152
        spacing: Style.space
        Row {
            width: parent.width
            spacing: Style.gap
            Label { id: beginning; height: Style.touch; text: "Tavi-"; bold: true }
            InputField { objectName: "m_APWiFiNameInputField"; width: parent.width - beginning.width - Style.gap; icon: "UI/Icon2/wifi"; placeholder: "12224"; contentType: InputFieldBase.Alphanumeric; characterLimit: 10; fontSize: Style.small; next: password }
        }
        InputField { id: password; objectName: "m_APWiFiPasswordInputField"; width: parent.width; icon: "UI/Icon2/lock"; placeholder: "12225"; contentType: InputFieldBase.Alphanumeric; characterLimit: 19; fontSize: Style.small; next: confirm }
        Label { width: parent.width; text: "DroneWifi.WillRestart"; fontSize: Style.small; color: Style.quietText }
    }
    Row {
        anchors { horizontalCenter: parent.horizontalCenter; bottom: parent.bottom; bottomMargin: 48 }
        spacing: Style.gap
        LabelButton { objectName: "m_CancelModifyWiFiButton"; width: 280; kind: "secondary"; text: "90001" }
        LabelButton { id: confirm; objectName: "m_ConfirmModifyWiFiButton"; width: 280; text: "90002" }
    }
}
