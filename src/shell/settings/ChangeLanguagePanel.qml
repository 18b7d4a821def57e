import QtQuick
import Ui

DialogFrame {
    title: "Settings.Language"
    cardSize: Qt.size(960, 640)
    ToggleGroup {
        objectName: "m_Parent"
        anchors { fill: parent; leftMargin: 120; rightMargin: 40; topMargin: 144; bottomMargin: 160 }
        Grid {
            anchors.fill: parent
            columns: 2
            rowSpacing: Style.gap
            component Language: RadioButton { width: parent.width / 2 }
            Language { text: "12206" }
            Language { text: "12215" }
            Language { text: "12207" }
            Language { text: "12231" }
            Language { text: "12236" }
            Language { text: "12232" }
        }
    }
    Row {
        anchors { horizontalCenter: parent.horizontalCenter; bottom: parent.bottom; bottomMargin: 48 }
        spacing: Style.gap
        LabelButton { objectName: "m_CancelButton"; width: 280; kind: "secondary"; text: "90001" }
        LabelButton { objectName: "m_ConfirmButton"; width: 280; text: "90002" }
    }
}
