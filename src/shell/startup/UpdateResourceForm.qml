import QtQuick
import Ui

Widget {
    takesTouches: true
    Card {
        anchors { horizontalCenter: parent.horizontalCenter; bottom: parent.bottom; bottomMargin: 96 }
        width: 1200
        height: content.implicitHeight + 2 * Style.space
        Column {
            id: content
            anchors { left: parent.left; right: parent.right; top: parent.top; margins: Style.space }
            spacing: Style.gap
            ProgressBar { objectName: "m_ProgressBar"; width: parent.width }
            Label { objectName: "m_DescriptionText"; width: parent.width; height: 48; alignment: Qt.AlignCenter; bestFit: true }
        }
    }
}
