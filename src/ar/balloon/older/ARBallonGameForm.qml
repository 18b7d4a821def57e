import QtQuick
import Ui

Widget {
    BalloonStartPanel { objectName: "ARBalloonTips"; anchors.fill: parent }
    BalloonRunPanel { objectName: "ARRun"; anchors.fill: parent; labelled: true }
    BalloonResultPanel { objectName: "AREnd"; anchors.fill: parent; showsReward: false }
}
