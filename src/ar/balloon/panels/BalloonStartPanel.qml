import QtQuick
import Ui

// With a balloon of each color.
GameStartPanel {
    cardHeight: 500
    Row {
        anchors.horizontalCenter: parent.horizontalCenter
        y: 240
        spacing: 56
        Repeater {
            model: ["#ff2400", "#fff000", "#55fa35"]
            Picture { width: 104; height: 104; source: "UI/Icon2/balloon"; color: modelData }
        }
    }
    LabelButton {
        objectName: "button_start"
        anchors { horizontalCenter: parent.horizontalCenter; bottom: parent.bottom; bottomMargin: 48 }
        width: 400
        text: "21116"
    }
}
