import QtQuick
import Ui

// A stick from above, with what each of its directions means or which key stands for it: an icon or a letter.
Item {
    id: root
    property var signs: ["", "", "", ""]  // up, down, left, right
    implicitWidth: 260
    implicitHeight: 260
    component Sign: Item {
        property string sign
        width: 60
        height: 60
        Picture {
            anchors.fill: parent
            anchors.margins: 6
            visible: sign.length > 1
            source: visible ? "UI/Icon2/" + sign : ""
            color: Style.accent
        }
        Label { anchors.centerIn: parent; visible: sign.length === 1; text: sign; fontSize: Style.heading; bold: true; color: Style.accent }
    }
    Rectangle {
        anchors.fill: parent
        radius: width / 2
        color: Style.accentSoft
        Rectangle { anchors.centerIn: parent; width: 104; height: 104; radius: 52; color: Style.card; border { width: 4; color: Style.accent } }
    }
    Sign { anchors { horizontalCenter: parent.horizontalCenter; top: parent.top; topMargin: 10 } sign: root.signs[0] }
    Sign { anchors { horizontalCenter: parent.horizontalCenter; bottom: parent.bottom; bottomMargin: 10 } sign: root.signs[1] }
    Sign { anchors { verticalCenter: parent.verticalCenter; left: parent.left; leftMargin: 10 } sign: root.signs[2] }
    Sign { anchors { verticalCenter: parent.verticalCenter; right: parent.right; rightMargin: 10 } sign: root.signs[3] }
}
