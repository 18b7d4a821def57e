import QtQuick
import Ui

// Two games and those to come, before the workshop of the menu; under the chosen one its difficulties.
Widget {
    component GameCard: ButtonBase {
        id: card
        property alias picture: picture.source
        property alias title: title.text
        property alias hint: hint.text
        width: 560
        height: 440
        scale: pressed ? 0.97 : 1
        Behavior on scale { NumberAnimation { duration: Style.quick } }
        Card { anchors.fill: parent; color: card.pressed ? Style.accentSoft : Style.card }
        Picture { id: picture; anchors { left: parent.left; right: parent.right; top: parent.top; margins: Style.gap } height: 264 }
        Label {
            id: title
            anchors { left: parent.left; right: parent.right; bottom: hint.top; leftMargin: Style.space; rightMargin: Style.space }
            height: 52
            alignment: Qt.AlignCenter
            fontSize: Style.heading
            bold: true
            bestFit: true
        }
        Label {
            id: hint
            anchors { left: parent.left; right: parent.right; bottom: parent.bottom; leftMargin: Style.space; rightMargin: Style.space; bottomMargin: Style.gap }
            height: 72
            alignment: Qt.AlignHCenter | Qt.AlignTop
            fontSize: Style.small
            bestFit: true
            color: Style.quietText
        }
    }

    Widget {
        objectName: "m_SafeAreaPanel"
        anchors.fill: parent
        ScreenHeading { id: heading; text: "Menu.ARGames" }
        LabelButton {
            objectName: "m_ResetCameraButton"
            anchors { right: parent.right; rightMargin: 48; verticalCenter: heading.verticalCenter }
            kind: "secondary"
            icon: "UI/Icon2/camera"
            text: "ARGames.ResetCamera"
            Widget {
                objectName: "m_CameraResettingBg"
                anchors.fill: parent
                takesTouches: true
                Rectangle { anchors.fill: parent; radius: Style.radius; color: Style.disabled }
                Spinner { anchors.centerIn: parent; width: 56; height: 56 }
            }
        }

        Row {
            id: games
            anchors { horizontalCenter: parent.horizontalCenter; top: parent.top; topMargin: 168 }
            spacing: Style.space
            GameCard { objectName: "m_BalloonButton"; picture: "UI/ARGames/Balloons"; title: "ARGames.Balloons"; hint: "ARGames.BalloonsHint" }
            GameCard { objectName: "m_DodgeButton"; picture: "UI/ARGames/Dodge"; title: "ARGames.Dodge"; hint: "ARGames.DodgeHint" }
            Column {
                spacing: Style.gap
                LaterCard { objectName: "m_TrafficButton"; icon: "UI/Icon2/traffic-lights"; title: "ARGames.Traffic" }
                LaterCard { objectName: "m_ThroughButton"; icon: "UI/Icon2/target"; title: "ARGames.Rings" }
                LaterCard { objectName: "m_RescueButton"; icon: "UI/Icon2/lifebuoy"; title: "ARGames.Rescue" }
            }
        }

        DifficultyPanel {
            x: Math.max(48, Math.min(parent.width - width - 48, gameCentre - width / 2))
            anchors { top: games.bottom; topMargin: 56 }
        }
    }
}
