import QtQuick
import Ui

// Where one drone stands on the plan, with its number.
Widget {
    id: item
    property real magnification: 1  // so that the number can be read while all of the plan shows
    anchorMin: "0,0"
    anchorMax: "0,0"
    Rectangle {
        id: disc
        anchors.centerIn: parent
        width: item.width * item.magnification
        height: width
        radius: width / 2
        color: Style.text
        Label {
            objectName: "m_PlaneIDText"
            anchors.centerIn: parent
            fontSize: parent.height * 0.56
            bold: true
            color: Style.textOnAccent
        }
    }
    Label {
        objectName: "m_PositionText"
        anchors { horizontalCenter: parent.horizontalCenter; top: disc.bottom }
        fontSize: disc.height * 0.4
        color: Style.quietText
    }
}
