import QtQuick
import Ui

// How a run went, and the ways on from there. Each game adds what was reached.
Widget {
    id: root
    property bool isComplete: false
    property alias cardHeight: card.height
    default property alias extras: card.data

    Card {
        id: card
        anchors.horizontalCenter: parent.horizontalCenter
        y: 506 - height / 2
        width: 820

        Rectangle {
            anchors { horizontalCenter: parent.horizontalCenter; verticalCenter: parent.top }
            width: 620
            height: 84
            radius: height / 2
            color: root.isComplete ? Style.good : Style.danger
            Label {
                objectName: "txt_complete_title"
                anchors { fill: parent; leftMargin: Style.space; rightMargin: Style.space }
                alignment: Qt.AlignCenter
                text: root.isComplete ? "22107" : "22106"
                color: "white"
                fontSize: Style.heading
                bold: true
                bestFit: true
            }
        }
        Row {
            anchors { horizontalCenter: parent.horizontalCenter; bottom: parent.bottom; bottomMargin: 40 }
            spacing: Style.gap
            enabled: opacity === 1
            SequentialAnimation on opacity {  // who still shoots with the mouse must not click the result away
                running: root.visible
                PropertyAction { value: 0 }
                PauseAnimation { duration: 4 * Style.calm }
                NumberAnimation { to: 1; duration: Style.quick }
            }
            LabelButton { objectName: "btn_close"; width: 340; kind: "secondary"; text: "22109" }
            LabelButton { objectName: "btn_retry"; width: 340; text: "22110" }
        }
    }
}
