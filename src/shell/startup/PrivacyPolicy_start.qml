import QtQuick
import Ui

Widget {
    takesTouches: true
    Ground {}
    Card {
        anchors.centerIn: parent
        width: 1040
        height: content.implicitHeight + 2 * 56
        Column {
            id: content
            anchors { left: parent.left; right: parent.right; top: parent.top; margins: 56 }
            spacing: Style.space
            Picture { anchors.horizontalCenter: parent.horizontalCenter; width: 160; height: 160; source: "UI/Logo" }
            Label { width: parent.width; alignment: Qt.AlignCenter; text: "Agreement.Title"; fontSize: Style.title; bold: true }
            Label { width: parent.width; alignment: Qt.AlignCenter; text: "Agreement.Message"; color: Style.quietText }
            Row {
                anchors.horizontalCenter: parent.horizontalCenter
                spacing: Style.gap
                LabelButton { objectName: "Button_userAgreement"; kind: "quiet"; text: "Agreement.Terms" }
                LabelButton { objectName: "Button_PrivacyPolicy"; kind: "quiet"; text: "Agreement.Privacy" }
            }
            Row {
                anchors.horizontalCenter: parent.horizontalCenter
                spacing: Style.gap
                LabelButton { objectName: "Button_Cancel"; width: 320; kind: "secondary"; text: "Agreement.Quit" }
                LabelButton { objectName: "Button_Agreement"; width: 320; text: "Agreement.Agree" }
            }
        }
    }
}
