import QtQuick
import Ui

// A film with its controls below it.
Widget {
    RawImage { objectName: "m_VideoImage"; anchors.fill: parent; preserveAspect: true }
    Rectangle {
        anchors { left: parent.left; right: parent.right; bottom: parent.bottom; margins: Style.space }
        height: Style.touch + 2 * Style.gap
        radius: Style.cardRadius
        color: Style.card
        IconButton {
            id: play
            objectName: "m_PlayButton"
            property bool playing: false
            anchors { left: parent.left; leftMargin: Style.gap; verticalCenter: parent.verticalCenter }
            icon: playing ? "UI/Icon2/player-pause" : "UI/Icon2/player-play"
        }
        Slider {
            objectName: "m_PositionSlider"
            anchors { left: play.right; right: time.left; leftMargin: Style.space; rightMargin: Style.space; verticalCenter: parent.verticalCenter }
        }
        Label {
            id: time
            objectName: "m_VideoTimeText"
            anchors { right: parent.right; rightMargin: Style.space; verticalCenter: parent.verticalCenter }
            width: 200
            height: Style.touch
            alignment: Qt.AlignCenter
            color: Style.quietText
        }
    }
}
