import QtQuick
import Ui

Widget {
    id: form
    property int stars: 0
    readonly property bool won: stars > 0
    readonly property color strong: won ? Style.accent : Style.quietText
    takesTouches: true
    Rectangle {  // leaves the island as it is, so that the user sees where the drone has come to
        anchors { fill: parent; topMargin: 70 }
        gradient: Gradient {
            orientation: Gradient.Horizontal
            GradientStop { position: 0; color: Style.backdrop }
            GradientStop { position: 0.5; color: "#00101c33" }
        }
    }

    Card {
        id: card
        objectName: "m_Background"
        anchors.verticalCenter: parent.verticalCenter
        x: (form.width - 1112 - width) / 2  // in the place of the editor page
        width: 744
        height: 720
        Rectangle {  // the sky behind the stars
            anchors { left: parent.left; right: parent.right; top: parent.top }
            height: 340
            radius: Style.cardRadius
            gradient: Gradient {
                GradientStop { position: 0; color: form.won ? Style.accent : "#8494ad" }
                GradientStop { position: 0.9; color: form.won ? "#5a99ff" : "#b9c4d4" }
            }
            Rectangle {  // its lower corners are not rounded
                anchors { left: parent.left; right: parent.right; bottom: parent.bottom }
                height: Style.cardRadius
                color: form.won ? "#5a99ff" : "#b9c4d4"
            }
        }
        component Star: Item {
            property alias name: star.objectName
            property real size: 176
            width: size
            height: size
            Picture { anchors.fill: parent; source: "UI/Icon2/star-filled"; color: "#47ffffff" }
            Picture { id: star; anchors.fill: parent; source: "UI/Icon2/star-filled"; color: "#ffc930" }
        }
        Row {
            anchors.horizontalCenter: parent.horizontalCenter
            y: 48
            spacing: 24
            Star { name: "m_StarLeftImage"; y: 60; rotation: -12 }
            Star { name: "m_StarCenterImage"; size: 232 }
            Star { name: "m_StarRightImage"; y: 60; rotation: 12 }
        }
        Rectangle {
            anchors.horizontalCenter: parent.horizontalCenter
            y: 290
            width: 104
            height: 104
            radius: 52
            color: Style.card
            Picture { objectName: "m_StatusImage"; anchors.centerIn: parent; width: 64; height: 64; source: form.won ? "UI/Icon2/trophy" : "UI/Icon2/refresh"; color: form.strong }
        }
        Label {
            objectName: "m_Description"
            anchors { left: parent.left; right: parent.right; margins: 32 }
            y: 404
            height: 72
            alignment: Qt.AlignCenter
            fontSize: Style.title
            bold: true
            bestFit: true
        }
        component Way: ButtonBase {
            id: way
            property alias icon: sign.source
            property alias text: name.text
            property bool primary: false
            width: 192
            height: 168
            Rectangle {
                id: disc
                anchors.horizontalCenter: parent.horizontalCenter
                width: 112
                height: 112
                radius: 56
                color: !way.interactable ? Style.disabled : way.primary ? (way.pressed ? Style.accentPressed : Style.accent) : way.pressed ? Style.accent : Style.accentSoft
                Picture { id: sign; anchors.centerIn: parent; width: 56; height: 56; color: !way.interactable ? Style.disabledText : way.primary || way.pressed ? "white" : Style.accent }
            }
            Label {
                id: name
                anchors { left: parent.left; right: parent.right; top: disc.bottom; topMargin: 8 }
                height: 48
                alignment: Qt.AlignCenter
                bestFit: true
                color: way.interactable ? Style.text : Style.disabledText
            }
        }
        Row {
            anchors { horizontalCenter: parent.horizontalCenter; bottom: parent.bottom; bottomMargin: 36 }
            spacing: 36
            Way { objectName: "m_ReturnButton"; icon: "UI/Icon2/map-2"; text: "Levels.Map"; primary: form.won && !next.interactable }
            Way { objectName: "m_ReplayButton"; icon: "UI/Icon2/refresh"; text: "Levels.Replay"; primary: !form.won }
            Way { id: next; objectName: "m_NextButton"; icon: "UI/Icon2/arrow-right"; text: "Levels.Next"; primary: form.won }
        }
    }
    Confetti { anchors.centerIn: card; anchors.verticalCenterOffset: -190; fires: form.stars === 3 && form.visible }
}
