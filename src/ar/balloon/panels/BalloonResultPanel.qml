import QtQuick
import Ui

// How the run went.
Widget {
    id: root
    property bool isComplete: false
    property alias showsReward: targets.showsReward

    Card {
        anchors.horizontalCenter: parent.horizontalCenter
        y: 216
        width: 820
        height: 580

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
        Badge {
            objectName: "History_txt"
            anchors { horizontalCenter: parent.horizontalCenter; top: parent.top; topMargin: 60 }
            height: 56
            text: "22123"
            color: Style.warning
        }
        BalloonTargets { id: targets; anchors.horizontalCenter: parent.horizontalCenter; y: 140; showsReward: true }
        Label {
            anchors { left: parent.left; right: parent.right; margins: Style.space }
            y: 260
            height: 56
            alignment: Qt.AlignCenter
            text: "22108"
            color: Style.quietText
        }
        Rectangle {  // dark, so that both colors of the score read well
            anchors.horizontalCenter: parent.horizontalCenter
            y: 320
            width: score.width + 2 * Style.space
            height: 104
            radius: Style.radius
            color: "#101c33"
            Row {
                id: score
                anchors.centerIn: parent
                spacing: Style.gap
                Label { objectName: "txt_final_score"; anchors.verticalCenter: parent.verticalCenter; fontSize: Style.display; bold: true }
                Label { objectName: "end_reward_score_txt"; anchors.verticalCenter: parent.verticalCenter; color: "white"; fontSize: Style.heading; bold: true }
            }
        }
        Row {
            anchors { horizontalCenter: parent.horizontalCenter; bottom: parent.bottom; bottomMargin: 36 }
            spacing: Style.gap
            LabelButton { objectName: "btn_close"; width: 340; kind: "secondary"; text: "22109" }
            LabelButton { objectName: "btn_retry"; width: 340; text: "22110" }
        }
    }
}
