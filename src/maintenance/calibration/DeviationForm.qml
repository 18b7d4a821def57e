import QtQuick
import Ui

Widget {
    DialogFrame {
        title: "Settings.Drift"
        cardSize: "1240x880"
        IconButton {
            objectName: "m_CloseButton"
            anchors { right: parent.right; top: parent.top; margins: 28 }
            icon: "UI/Icon2/x"
        }
        PosedDrone {
            id: drone
            anchors { left: parent.left; top: parent.top; leftMargin: 2 * Style.space; topMargin: 144 }
            width: 680
            height: 400
        }
        Column {
            anchors { left: drone.right; right: parent.right; verticalCenter: drone.verticalCenter; rightMargin: 2 * Style.space }
            spacing: 88
            Label {
                anchors { left: parent.left; right: parent.right }
                alignment: Qt.AlignCenter
                text: "Calibration.TryInTheAir"
            }
            TakeOffControls { anchors.horizontalCenter: parent.horizontalCenter }
        }
        Label {
            anchors { left: parent.left; right: parent.right; top: drone.bottom; margins: 2 * Style.space; topMargin: Style.gap }
            height: 96
            alignment: Qt.AlignCenter
            text: "Calibration.LayLevel"
        }
        Row {
            anchors { horizontalCenter: parent.horizontalCenter; bottom: parent.bottom; bottomMargin: 48 }
            spacing: Style.space
            LabelButton { objectName: "m_ResetButton"; width: 400; kind: "secondary"; icon: "UI/Icon2/refresh"; text: "Settings.Reset" }
            LabelButton { objectName: "m_CalibrateButton"; width: 400; text: "Settings.Calibrate" }
        }
    }
}
