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
            component Readout: Rectangle {
                property alias icon: icon.source
                property alias iconColor: icon.color
                property alias labelName: label.objectName
                property alias title: title.text
                width: root.labelled ? 400 : 208
                height: 72
                radius: height / 2
                color: "#d9101c33"
                Picture { id: icon; x: 22; anchors.verticalCenter: parent.verticalCenter; width: 40; height: 40 }
                Label { id: title; visible: root.labelled; x: 74; width: 190; height: parent.height; color: "white"; bestFit: true }
                Label { id: label; anchors { fill: parent; leftMargin: root.labelled ? 270 : 74 } color: "white"; fontSize: Style.heading; bold: true }
            }
            Readout { icon: "UI/Icon2/clock"; labelName: "txt_time_countdown"; title: "22103" }
            Readout { icon: "UI/Icon2/trophy"; iconColor: "#ffc83d"; labelName: "txt_total_score"; title: "22105" }
        }
        Rectangle {
            anchors.horizontalCenter: parent.horizontalCenter
            visible: root.labelled
            width: 400
            height: 48
            radius: height / 2
            color: "#d9101c33"
            Label { anchors.fill: parent; alignment: Qt.AlignCenter; text: "22104"; color: "white"; fontSize: Style.small; bestFit: true }
        }
        BalloonTargets { anchors.horizontalCenter: parent.horizontalCenter }
    }
    Rectangle {
        anchors { horizontalCenter: parent.horizontalCenter; top: parent.top; topMargin: root.labelled ? 376 : 316 }
        width: 168
        height: 100
        radius: height / 2
        color: "#d9101c33"
        visible: added.active
        Label { id: added; objectName: "txt_add_score"; anchors.fill: parent; alignment: Qt.AlignCenter; color: "#35f652"; fontSize: Style.display; bold: true }
    }
}
