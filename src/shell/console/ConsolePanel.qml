import QtQuick
import Ui

Widget {
    implicitWidth: 1200
    implicitHeight: 720
    Row {
        id: commandLine
        width: parent.width
        spacing: Style.gap
        InputField {
            objectName: "m_ConsoleInputField"
            width: parent.width - up.width - down.width - send.width - 3 * parent.spacing
            placeholder: "Console.Command"
            next: send
        }
        IconButton { id: up; objectName: "m_MoveUpButton"; icon: "UI/Icon2/arrow-up" }
        IconButton { id: down; objectName: "m_MoveDownButton"; icon: "UI/Icon2/arrow-down" }
        LabelButton { id: send; objectName: "m_SendButton"; width: 320; icon: "UI/Icon2/send"; text: "Console.Send" }
    }
    Toggle {
        id: mode
        objectName: "m_CommandToggle"
        anchors { top: commandLine.bottom; topMargin: Style.gap }
        text: "Console.BaseStation"
    }

    component Output: Rectangle {
        anchors { fill: parent; topMargin: mode.y + mode.height + Style.gap }
        radius: Style.radius
        color: Style.sunken
    }
    Widget {
        objectName: "m_FilghtLogGroup"
        anchors.fill: parent
        LabelButton {
            objectName: "m_ClearFlightLogButton"
            anchors { right: parent.right; top: parent.top; topMargin: mode.y }
            kind: "quiet"
            icon: "UI/Icon2/trash"
            text: "Console.ClearLog"
        }
        Output {
            ScrollView {
                objectName: "m_FlightLogScrollView"
                anchors { fill: parent; margins: Style.gap }
                Label { objectName: "m_FlightLogText"; width: parent.width; fontSize: Style.small }
            }
        }
    }
    Widget {
        objectName: "m_StationInfoGroup"
        anchors.fill: parent
        active: false
        Output {
            Label { objectName: "m_StationInfoText"; x: Style.gap; y: Style.gap; width: parent.width - 2 * Style.gap }
        }
    }
}
