import QtQuick
import Ui

Widget {
    component Distance: InputField {
        width: 200
        contentType: InputFieldBase.IntegerNumber
        characterLimit: 3
        clearable: false
    }

    DialogFrame {
        title: "Avoidance.Title"
        cardSize: "960x800"
        IconButton {
            objectName: "m_CloseButton"
            anchors { right: parent.right; top: parent.top; margins: 28 }
            icon: "UI/Icon2/x"
        }
        Rectangle {
            id: drone
            anchors { horizontalCenter: parent.horizontalCenter; top: parent.top; topMargin: 288 }
            width: 200
            height: 200
            radius: 100
            color: Style.accentSoft
            Picture { anchors.centerIn: parent; width: 120; height: 120; source: "UI/Icon2/drone"; color: Style.accent }
        }
        Distance { objectName: "m_ForwardInputField"; anchors { horizontalCenter: drone.horizontalCenter; bottom: drone.top; bottomMargin: 24 } next: right }
        Distance { id: right; objectName: "m_RightInputField"; anchors { verticalCenter: drone.verticalCenter; left: drone.right; leftMargin: 24 } next: back }
        Distance { id: back; objectName: "m_BackInputField"; anchors { horizontalCenter: drone.horizontalCenter; top: drone.bottom; topMargin: 24 } next: left }
        Distance { id: left; objectName: "m_LeftInputField"; anchors { verticalCenter: drone.verticalCenter; right: drone.left; rightMargin: 24 } next: save }
        LabelButton {
            id: save
            objectName: "m_CalibrateButton"
            anchors { horizontalCenter: parent.horizontalCenter; bottom: parent.bottom; bottomMargin: 48 }
            width: 280
            text: "30222"
        }
    }
}
