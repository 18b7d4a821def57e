import QtQuick
import Ui

// Both sticks, with a word for each direction, and the slider that tilts the camera.
Widget {
    anchors.fill: parent

    component Word: Label {
        width: 82
        height: 60
        alignment: Qt.AlignCenter
        fontSize: 17
        bold: true
        color: "white"
    }
    component Stick: OnScreenStick {
        Word { objectName: "Txt_T"; anchors { top: parent.top; topMargin: 8; horizontalCenter: parent.horizontalCenter } width: 160; fontSize: Style.small }
        Word { objectName: "Txt_B"; anchors { bottom: parent.bottom; bottomMargin: 8; horizontalCenter: parent.horizontalCenter } width: 160; fontSize: Style.small }
        Word { objectName: "Txt_L"; anchors { left: parent.left; leftMargin: 2; verticalCenter: parent.verticalCenter } }
        Word { objectName: "Txt_R"; anchors { right: parent.right; rightMargin: 2; verticalCenter: parent.verticalCenter } }
    }
    Stick { objectName: "m_LeftStick"; anchorMin: "0,0"; anchorMax: "0,0"; anchoredPosition: "260,260" }
    Stick { objectName: "m_RightStick"; anchorMin: "1,0"; anchorMax: "1,0"; anchoredPosition: "-260,260" }
    CustomSlider {
        objectName: "cameraSlider"
        anchors { right: parent.right; rightMargin: 40; top: parent.top; topMargin: 284 }
        width: 88
        height: 260
        vertical: true
        value: 0.3
        Widget {  // wider than it looks: a finger that misses it takes a stick
            z: -1
            anchors { fill: parent; margins: -20; leftMargin: -40; rightMargin: -40 }
            takesTouches: true
            Rectangle { anchors { fill: parent; leftMargin: 40; rightMargin: 40 } radius: width / 2; color: "#a6101c33" }
        }
    }
}
