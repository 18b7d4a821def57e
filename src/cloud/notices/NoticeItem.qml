import QtQuick
import Ui

// One announcement in the list.
Widget {
    id: root
    property bool unread: false
    property bool chosen: false
    sizeDelta: "600x120"
    ButtonBase {
        id: button
        objectName: "m_NoticeButton"
        anchors.fill: parent
        Rectangle {
            anchors.fill: parent
            radius: Style.radius
            color: root.chosen ? Qt.rgba(0.5137, 0.9098, 0.8431, 1) : button.pressed ? Style.accentSoft : Style.sunken
        }
    }
    Column {
        anchors { left: parent.left; leftMargin: 28; right: dot.left; rightMargin: Style.gap; verticalCenter: parent.verticalCenter }
        Label { objectName: "m_TitleText"; width: parent.width; height: 56; bold: root.unread; bestFit: true; smallestSize: 20 }
        Label { objectName: "m_DateText"; width: parent.width; height: 36; fontSize: Style.small; color: root.chosen ? Style.text : Style.quietText }
    }
    Rectangle {
        id: dot
        anchors { right: parent.right; rightMargin: 28; verticalCenter: parent.verticalCenter }
        width: 20
        height: 20
        radius: 10
        color: "#ff0000"
        opacity: root.unread ? 1 : 0
    }
}
