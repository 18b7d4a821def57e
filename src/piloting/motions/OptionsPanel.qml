import QtQuick
import Ui

Widget {
    component MotionButton: ButtonBase {
        id: button
        property alias icon: icon.source
        property alias text: label.text
        width: 276
        height: 232
        Rectangle {
            anchors.fill: parent
            radius: Style.radius
            color: button.pressed ? Style.accent : Style.sunken
        }
        Picture {
            id: icon
            anchors { horizontalCenter: parent.horizontalCenter; top: parent.top; topMargin: Style.space }
            width: 88
            height: 88
            color: button.pressed ? "white" : Style.accent
        }
        Label {
            id: label
            anchors { left: parent.left; right: parent.right; bottom: parent.bottom; margins: Style.gap }
            height: 88
            alignment: Qt.AlignCenter
            bestFit: true
            color: button.pressed ? "white" : Style.text
        }
    }

    ButtonBase {
        objectName: "m_BackgroundButton"
        anchors { fill: parent; margins: -2 * Style.touch }  // beside the safe area, too
        Backdrop {}
    }
    Card {
        anchors.centerIn: parent
        width: grid.width + 96
        height: grid.height + 200
        takesTouches: true
        visible: !introduction.active
        Label {
            anchors { horizontalCenter: parent.horizontalCenter; top: parent.top; topMargin: 48 }
            text: "Flight.Tricks"
            fontSize: Style.title
            bold: true
        }
        IconButton {
            objectName: "m_ReturnButton"
            anchors { right: parent.right; top: parent.top; margins: 28 }
            icon: "UI/Icon2/x"
        }
        Grid {
            id: grid
            anchors { horizontalCenter: parent.horizontalCenter; bottom: parent.bottom; bottomMargin: 48 }
            columns: 4
            spacing: 24
            MotionButton { objectName: "m_VerticalCircleButton"; icon: "UI/Icon2/orbit-vertical"; text: "50002" }
            MotionButton { objectName: "m_BounceButton"; icon: "UI/Icon2/arrow-bounce"; text: "50003" }
            MotionButton { objectName: "m_RotateAroundButton"; icon: "UI/Icon2/orbit"; text: "50005" }
            MotionButton { objectName: "m_RotateSelfButton"; icon: "UI/Icon2/rotate-360"; text: "50006" }
            MotionButton { objectName: "m_CurveFlightButton"; icon: "UI/Icon2/oval"; text: "50008" }
            MotionButton { objectName: "m_FlipButton"; icon: "UI/Icon2/arrow-loop-right"; text: "50009" }
            MotionButton { objectName: "m_SwitchLineButton"; icon: "UI/Icon2/route"; text: "50004" }
            MotionButton { objectName: "m_TrackingButton"; icon: "UI/Icon2/viewfinder"; text: "50001" }
        }
    }

    DialogFrame {
        id: introduction
        objectName: "m_IntroducePanel"
        titleName: "m_TitleText"
        cardSize: "1000x760"
        active: false
        IconButton {
            objectName: "m_CloseIntroducePanelButton"
            anchors { right: parent.right; top: parent.top; margins: 28 }
            icon: "UI/Icon2/x"
        }
        Rectangle {
            id: disc
            anchors { horizontalCenter: parent.horizontalCenter; top: parent.top; topMargin: 136 }
            width: 168
            height: 168
            radius: 84
            color: Style.accentSoft
            Picture { objectName: "m_IntroduceIcon"; anchors.centerIn: parent; width: 100; height: 100; color: Style.accent }
        }
        Label {
            objectName: "m_DescriptionText"
            anchors { left: parent.left; right: parent.right; top: disc.bottom; margins: 64; topMargin: Style.space }
            height: 88
            alignment: Qt.AlignCenter
        }
        Rectangle {
            anchors { left: parent.left; right: parent.right; bottom: buttons.top; margins: 64; bottomMargin: Style.space }
            height: 112
            radius: Style.radius
            color: Style.sunken
            Picture {
                id: sign
                anchors { left: parent.left; leftMargin: 24; verticalCenter: parent.verticalCenter }
                width: Style.icon
                height: Style.icon
                source: "UI/Icon2/alert-triangle"
                color: Style.warning
            }
            Label {
                objectName: "m_WarningText"
                anchors { left: sign.right; leftMargin: 24; right: parent.right; rightMargin: 24; verticalCenter: parent.verticalCenter }
                height: 96
                bestFit: true
                color: Style.quietText
            }
        }
        Row {
            id: buttons
            anchors { horizontalCenter: parent.horizontalCenter; bottom: parent.bottom; bottomMargin: 48 }
            spacing: Style.gap
            LabelButton { objectName: "m_IntroducePanelCancelButton"; width: 280; kind: "secondary"; text: "90001" }
            LabelButton { objectName: "m_IntroducePanelConfirmButton"; width: 280; text: "90002" }
        }
    }
}
