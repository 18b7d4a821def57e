import QtQuick
import Forms
import Ui

DialogFrame {
    anchors.fill: parent
    cardSize: "960x560"
    Widget {
        objectName: "m_ModifyStationBandGroup"
        anchors.fill: parent
        RowList {
            objectName: "m_StationBandItemsParent"
            anchors { horizontalCenter: parent.horizontalCenter; top: parent.top; topMargin: 152 }
            columns: 3
            row: StationBandItem {}
        }
    }
    Widget {
        objectName: "m_ModifyStationIDGroup"
        anchors.fill: parent
        Label {
            id: freeNumbers
            objectName: "m_FreeNumbersText"
            anchors { left: parent.left; right: parent.right; margins: 48; top: parent.top; topMargin: 120 }
            height: 48
            alignment: Qt.AlignCenter
            bestFit: true
            color: Style.quietText
        }
        InputField {
            id: field
            objectName: "m_StationIDInputField"
            anchors { horizontalCenter: parent.horizontalCenter; top: freeNumbers.bottom; topMargin: Style.gap }
            width: 320
            contentType: InputFieldBase.IntegerNumber
            characterLimit: 5
            fontSize: Style.title
        }
        Label {
            objectName: "m_TipsText"
            anchors { left: parent.left; right: parent.right; margins: 48; top: field.bottom; topMargin: Style.gap }
            height: 72
            alignment: Qt.AlignCenter
            bestFit: true
            color: Style.danger
        }
    }
    Row {
        anchors { horizontalCenter: parent.horizontalCenter; bottom: parent.bottom; bottomMargin: 48 }
        spacing: Style.gap
        LabelButton { objectName: "m_CancelButton"; width: 280; kind: "secondary"; text: "90001" }
        LabelButton { objectName: "m_ConfirmButton"; width: 280; text: "90002" }
    }
}
