import QtQuick
import Ui

Widget {
    DialogFrame {
        title: "Drone.Compass"
        cardSize: "1120x840"
        IconButton {
            objectName: "m_CloseButton"
            anchors { right: parent.right; top: parent.top; margins: 28 }
            icon: "UI/Icon2/x"
        }
        PosedDrone {
            property bool upright: false
            objectName: "m_ExampleImage"
            anchors { horizontalCenter: parent.horizontalCenter; top: parent.top; topMargin: 128 }
            width: 720
            height: 420
            pose: Qt.vector3d(upright ? 90 : 0, 0, 0)
            turns: true
        }
        Label {
            objectName: "m_TipsText"
            anchors { left: parent.left; right: parent.right; top: parent.top; margins: 2 * Style.space; topMargin: 568 }
            height: 96
            alignment: Qt.AlignCenter
            bestFit: true
        }
        LabelButton {
            objectName: "m_CalibrateButton"
            anchors { horizontalCenter: parent.horizontalCenter; bottom: parent.bottom; bottomMargin: 48 }
            width: 480
            text: "12109"
        }
    }
}
