import QtQuick
import Ui

// A way to play that is still to come.
ButtonBase {
    id: root
    property alias icon: icon.source
    property alias title: title.text
    width: 320
    height: 136
    Card { anchors.fill: parent; color: root.pressed ? Style.accentSoft : Style.sunken }
    Picture {
        id: icon
        anchors { left: parent.left; leftMargin: 28; verticalCenter: parent.verticalCenter }
        width: 56
        height: 56
        color: Style.disabledText
    }
    Label {
        id: title
        anchors { left: icon.right; right: parent.right; top: parent.top; margins: 20; topMargin: 28 }
        height: 44
        bold: true
        bestFit: true
        color: Style.quietText
    }
    Label {
        anchors { left: icon.right; right: parent.right; top: title.bottom; leftMargin: 20; rightMargin: 20 }
        height: 36
        text: "20055"
        fontSize: Style.small
        bestFit: true
        color: Style.quietText
    }
}
