import QtQuick
import Ui

// A photo or film in the album over a piloting screen.
Widget {
    id: root
    property bool isVideo: false
    property int state: 0  // 0 only on the drone, 1 on its way, 2 here
    sizeDelta: "420x312"
    takesTouches: true

    Rectangle { anchors.fill: parent; radius: 28; color: Style.card }
    Rectangle {
        id: place
        x: 12
        y: 12
        width: parent.width - 24
        height: width * 9 / 16
        radius: 18
        color: Style.disabled
        Picture {
            anchors.centerIn: parent
            width: 72
            height: 72
            visible: !picture.hasImage
            source: root.isVideo ? "UI/Icon2/video" : "UI/Icon2/photo"
            color: Style.disabledText
        }
        RawImage { id: picture; objectName: "m_Icon"; anchors.fill: parent }
    }
    Label {
        objectName: "txt_Name"
        anchors { left: parent.left; right: parent.right; bottom: parent.bottom; leftMargin: 20; rightMargin: 20; bottomMargin: 14 }
        height: 40
        fontSize: Style.small
        bestFit: true
        color: Style.quietText
    }
    Item {
        anchors { right: place.right; bottom: place.bottom; margins: 8 }
        width: Style.touch
        height: Style.touch
        IconButton { objectName: "m_Btn_Download"; visible: root.state === 0; icon: "UI/Icon2/download" }
        Rectangle {
            anchors.fill: parent
            visible: root.state === 1
            radius: width / 2
            color: Style.accentSoft
            Spinner { anchors.centerIn: parent; width: Style.icon; height: Style.icon }
        }
        IconButton {
            objectName: "m_Btn_View"
            visible: root.state === 2
            icon: root.isVideo ? "UI/Icon2/player-play" : "UI/Icon2/maximize"
            color: Style.good
        }
    }
}
