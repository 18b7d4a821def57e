import QtQuick
import Ui

// With the points of each color.
GameResultPanel {
    property alias showsReward: targets.showsReward
    cardHeight: 580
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
}
