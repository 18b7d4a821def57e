import QtQuick
import Ui

Widget {
    takesTouches: true
    Ground {}
    Column {
        anchors.centerIn: parent
        spacing: Style.space
        Picture { anchors.horizontalCenter: parent.horizontalCenter; width: 220; height: 220; source: "UI/Logo" }
        Label { anchors.horizontalCenter: parent.horizontalCenter; text: "Whirligig"; fontSize: Style.display; bold: true }
        Item {
            width: 900
            height: wheel.height
            Spinner { id: wheel; objectName: "m_Progress"; anchors.horizontalCenter: parent.horizontalCenter }
            Widget {
                objectName: "m_Failure"
                active: false
                anchors.fill: parent
                Column {
                    anchors.fill: parent
                    spacing: Style.space
                    Label { objectName: "m_FailureText"; width: parent.width; alignment: Qt.AlignCenter; color: Style.danger }
                    LabelButton { objectName: "m_QuitButton"; anchors.horizontalCenter: parent.horizontalCenter; text: "LoadFailure.QuitButton" }
                }
            }
        }
    }
}
