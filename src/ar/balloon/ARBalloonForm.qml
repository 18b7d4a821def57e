import QtQuick
import Ui

// The middle of the screen, between the controls of the flight screen, which lie before it.
Widget {
    Widget {
        objectName: "bg"
        anchors.fill: parent

        BalloonStartPanel { objectName: "ARBalloonTips"; anchors.fill: parent }
        BalloonRunPanel { objectName: "ARRun"; anchors.fill: parent }
        BalloonResultPanel { objectName: "AREnd"; anchors.fill: parent }
    }

    // What the game waits for, and what it looks like. The middle stays free, so that the pilot sees where to look.
    Widget {
        id: prompt
        objectName: "ImageCode"
        anchors.horizontalCenter: parent.horizontalCenter
        y: 608
        width: 800
        height: 212
        SequentialAnimation on opacity {  // one picture without the marker is no reason to say so
            running: prompt.visible
            PropertyAction { value: 0 }
            PauseAnimation { duration: Style.calm }
            NumberAnimation { to: 1; duration: Style.quick }
        }
        Rectangle { anchors.fill: parent; radius: Style.cardRadius; color: Style.denseGlass }
        Picture { id: page; x: 20; anchors.verticalCenter: parent.verticalCenter; width: 125; height: 177; source: "UI/AR/MarkerPage" }
        Column {
            anchors { left: page.right; right: parent.right; verticalCenter: parent.verticalCenter; leftMargin: Style.space; rightMargin: Style.space }
            Label { width: parent.width; height: 96; text: "22111"; color: "white"; fontSize: Style.heading; bold: true; bestFit: true }
            Widget {
                objectName: "TakeOffHint"
                width: parent.width
                height: 56
                Picture { anchors.verticalCenter: parent.verticalCenter; width: 48; height: 48; source: "UI/Icon2/plane-departure"; color: "#ffc83d" }
                Label { anchors { fill: parent; leftMargin: 64 } text: "22114"; color: "#ffc83d"; bestFit: true }
            }
        }
    }
}
