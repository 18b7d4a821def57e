import QtQuick
import Ui

// How long it takes from now until all drones lift off.
DialogFrame {
    anchors.fill: parent
    title: "Formation.TakeOffDelay"
    cardSize: "880x480"
    Label {
        anchors { left: parent.left; right: parent.right; margins: 48; top: parent.top; topMargin: 128 }
        height: 80
        text: "Formation.TakeOffDelayHint"
        alignment: Qt.AlignCenter
        bestFit: true
        color: Style.quietText
    }
    InputField {
        objectName: "m_TakeOffDelayInputField"
        anchors { horizontalCenter: parent.horizontalCenter; top: parent.top; topMargin: 224 }
        width: 240
        contentType: InputFieldBase.IntegerNumber
        characterLimit: 3
        clearable: false
        fontSize: Style.title
    }
    Row {
        anchors { horizontalCenter: parent.horizontalCenter; bottom: parent.bottom; bottomMargin: 48 }
        spacing: Style.gap
        LabelButton { objectName: "m_CancelModifyTakeOffDelayButton"; width: 320; kind: "secondary"; text: "90001" }
        LabelButton { objectName: "m_ConfirmModifyTakeOffDelayButton"; width: 320; icon: "UI/Icon2/plane-departure"; text: "60019" }
    }
}
