import QtQuick
import Ui

// The middle of the screen, between the controls of the flight screen, which lie before it.
Widget {
    id: form

    Widget {
        id: start
        property bool counting: false
        objectName: "ARAvoidingTips"
        anchors.fill: parent

        Card {
            anchors.horizontalCenter: parent.horizontalCenter
            y: 260
            width: 820
            height: 440
            visible: !start.counting
            Label {
                anchors { left: parent.left; right: parent.right; top: parent.top; margins: 48 }
                height: 64
                alignment: Qt.AlignCenter
                text: "22101"
                fontSize: Style.title
                bold: true
                bestFit: true
            }
            Label {
                anchors { left: parent.left; right: parent.right; top: parent.top; margins: 48; topMargin: 128 }
                height: 96
                alignment: Qt.AlignCenter
                text: "22102"
                color: Style.quietText
                bestFit: true
            }
            Row {
                anchors { horizontalCenter: parent.horizontalCenter; bottom: parent.bottom; bottomMargin: 48 }
                spacing: Style.gap
                LabelButton { objectName: "GuideButton"; width: 340; kind: "secondary"; icon: "UI/Icon2/help"; text: "22115" }
                LabelButton { objectName: "button_start"; width: 340; text: "21116" }
            }
        }
        Rectangle {
            anchors { horizontalCenter: parent.horizontalCenter; top: parent.top; topMargin: 300 }
            width: 320
            height: 320
            radius: 160
            visible: start.counting
            color: "#d9101c33"
            Label { objectName: "txt_countdown"; anchors.fill: parent; alignment: Qt.AlignCenter; color: "white"; fontSize: 200; bold: true }
        }
    }
    DodgeRunPanel { objectName: "ARRun"; anchors.fill: parent }
    DodgeResultPanel { objectName: "AREnd"; anchors.fill: parent }
    DodgeGuidePanel { objectName: "CenterPanel_tips"; anchors.horizontalCenter: parent.horizontalCenter; y: 160 }

    // What the game waits for; no touch stops at it.
    component Tip: Widget {
        property alias icon: icon.source
        property alias text: label.text
        anchors.horizontalCenter: parent.horizontalCenter
        y: 420
        width: 760
        height: 120
        Rectangle { anchors.fill: parent; radius: height / 2; color: "#d9101c33" }
        Picture { id: icon; x: 40; anchors.verticalCenter: parent.verticalCenter; width: 60; height: 60 }
        Label { id: label; anchors { fill: parent; leftMargin: 120; rightMargin: 40 } color: "white"; bestFit: true }
    }
    Tip { objectName: "Tipttem_wifi"; icon: "UI/Icon2/wifi-off"; text: "90019" }
    Tip { objectName: "Tipttem_image"; icon: "UI/Icon2/video"; text: "22113" }
    Tip { objectName: "Tipttem_fly"; y: 784; height: 80; icon: "UI/Icon2/plane-departure"; text: "22114" }
}
