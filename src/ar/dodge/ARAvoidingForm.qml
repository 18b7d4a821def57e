import QtQuick
import Ui

// The middle of the screen, between the controls of the flight screen, which lie before it.
Widget {
    GameStartPanel {
        objectName: "ARAvoidingTips"
        anchors.fill: parent
        cardHeight: 440
        Row {
            anchors { horizontalCenter: parent.horizontalCenter; bottom: parent.bottom; bottomMargin: 48 }
            spacing: Style.gap
            LabelButton { objectName: "GuideButton"; width: 340; kind: "secondary"; icon: "UI/Icon2/help"; text: "22115" }
            LabelButton { objectName: "button_start"; width: 340; text: "21116" }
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
        Rectangle { anchors.fill: parent; radius: height / 2; color: Style.denseGlass }
        Picture { id: icon; x: 40; anchors.verticalCenter: parent.verticalCenter; width: 60; height: 60 }
        Label { id: label; anchors { fill: parent; leftMargin: 120; rightMargin: 40 } color: "white"; bestFit: true }
    }
    Tip { objectName: "Tipttem_wifi"; icon: "UI/Icon2/wifi-off"; text: "90019" }
    Tip { objectName: "Tipttem_image"; icon: "UI/Icon2/video"; text: "22113" }
    Tip { objectName: "Tipttem_fly"; y: 784; height: 80; icon: "UI/Icon2/plane-departure"; text: "22114" }
}
