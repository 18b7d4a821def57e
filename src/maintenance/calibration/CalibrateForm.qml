import QtQuick
import Ui

Widget {
    DialogFrame {
        title: "Drone.MotionSensor"
        cardSize: "1120x960"
        IconButton {
            objectName: "m_CloseButton"
            anchors { right: parent.right; top: parent.top; margins: 28 }
            icon: "UI/Icon2/x"
        }
        PosedDrone {
            property int face: 0
            objectName: "m_ExampleImage"
            anchors { horizontalCenter: parent.horizontalCenter; top: parent.top; topMargin: 128 }
            width: 720
            height: 400
            // Flat, on its back, on its left and right side, on its nose and on its tail.
            pose: [Qt.vector3d(0, 0, 0), Qt.vector3d(0, 0, 180), Qt.vector3d(0, 0, 90), Qt.vector3d(0, 0, -90),
                   Qt.vector3d(-90, 0, 0), Qt.vector3d(90, 0, 0)][face]
        }
        Row {
            anchors { horizontalCenter: parent.horizontalCenter; top: parent.top; topMargin: 552 }
            spacing: Style.gap
            component Point: Widget {
                id: point
                property bool done: false
                implicitWidth: 64
                implicitHeight: 64
                Rectangle { anchors.fill: parent; radius: width / 2; color: point.done ? "#86f4de" : "#5c000000" }
                Picture { anchors.centerIn: parent; width: 40; height: 40; source: "UI/Icon2/check"; color: Style.text; visible: point.done }
            }
            Point { objectName: "m_PointsImage0" }
            Point { objectName: "m_PointsImage1" }
            Point { objectName: "m_PointsImage2" }
            Point { objectName: "m_PointsImage3" }
            Point { objectName: "m_PointsImage4" }
            Point { objectName: "m_PointsImage5" }
        }
        Widget {
            id: progress
            objectName: "m_ProgressBackground"
            anchors { horizontalCenter: parent.horizontalCenter; top: parent.top; topMargin: 656 }
            width: 720
            height: 20
            ProgressBar { objectName: "m_ProgressImage"; anchors.fill: parent }
        }
        Label {
            id: tips
            objectName: "m_TipsText"
            anchors { left: parent.left; right: parent.right; top: progress.bottom; margins: Style.space }
            height: 96
            alignment: Qt.AlignCenter
            bestFit: true
        }
        Label {
            anchors.fill: tips
            visible: tips.text === ""
            alignment: Qt.AlignCenter
            text: "Calibration.LayOnEachSide"
        }
        LabelButton {
            objectName: "m_CalibrateButton"
            anchors { horizontalCenter: parent.horizontalCenter; bottom: parent.bottom; bottomMargin: 40 }
            width: 480
            text: "12109"
        }
    }
}
