import QtQuick
import Ui

// Time and points above the balloons.
Widget {
    id: root
    property bool labelled: false  // says in words, too, what the numbers are

    Column {
        anchors { horizontalCenter: parent.horizontalCenter; top: parent.top; topMargin: 148 }
        spacing: 12
        Row {
            anchors.horizontalCenter: parent.horizontalCenter
            spacing: Style.gap
            GameReadout { icon: "UI/Icon2/clock"; labelName: "txt_time_countdown"; title: root.labelled ? "22103" : "" }
            GameReadout { icon: "UI/Icon2/trophy"; iconColor: "#ffc83d"; labelName: "txt_total_score"; title: root.labelled ? "22105" : "" }
        }
        Rectangle {
            anchors.horizontalCenter: parent.horizontalCenter
            visible: root.labelled
            width: 400
            height: 48
            radius: height / 2
            color: Style.denseGlass
            Label { anchors.fill: parent; alignment: Qt.AlignCenter; text: "22104"; color: "white"; fontSize: Style.small; bestFit: true }
        }
        BalloonTargets { anchors.horizontalCenter: parent.horizontalCenter }
    }
    Rectangle {
        anchors { horizontalCenter: parent.horizontalCenter; top: parent.top; topMargin: root.labelled ? 376 : 316 }
        width: 168
        height: 100
        radius: height / 2
        color: Style.denseGlass
        visible: added.active
        Label { id: added; objectName: "txt_add_score"; anchors.fill: parent; alignment: Qt.AlignCenter; color: "#35f652"; fontSize: Style.display; bold: true }
    }
}
