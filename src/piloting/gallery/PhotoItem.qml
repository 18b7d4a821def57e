import QtQuick
import Ui

// A photo or film in the gallery.
Widget {
    id: root
    property bool isFilm: false
    property int downloadMode: 0  // 0 only on the drone, 1 on its way, 2 here
    property string duration
    property bool selecting: false
    property bool chosen: false
    sizeDelta: "438x324"

    CustomButtonBase {
        id: button
        objectName: "m_ThumbButton"
        anchors.fill: parent
        pressDurationTime: 0.5
        Rectangle {
            anchors.fill: parent
            radius: 28
            color: button.pressed || root.chosen ? Style.accentSoft : Style.card
            border { width: root.chosen ? 4 : 0; color: Style.accent }
        }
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
                visible: !thumbnail.hasImage
                source: root.isFilm ? "UI/Icon2/video" : "UI/Icon2/photo"
                color: Style.disabledText
            }
            RawImage { id: thumbnail; objectName: "m_Thumbnail"; anchors.fill: parent }
        }
        Label {
            objectName: "m_DateTimeText"
            anchors { left: parent.left; right: size.left; leftMargin: 20; rightMargin: 8; verticalCenter: size.verticalCenter }
            height: 40
            fontSize: Style.small
            bestFit: true
            color: Style.quietText
        }
        Label {
            id: size
            objectName: "m_SizeText"
            anchors { right: parent.right; rightMargin: 20; top: place.bottom; topMargin: 14 }
            height: 40
            fontSize: Style.small
            color: Style.quietText
        }
    }
    Rectangle {
        x: 24
        y: place.y + place.height - height - 12
        width: length.width + 68
        height: 44
        visible: root.duration !== ""
        radius: 22
        color: Style.backdrop
        Picture { x: 12; anchors.verticalCenter: parent.verticalCenter; width: 32; height: 32; source: "UI/Icon2/player-play"; color: Style.textOnAccent }
        Label { id: length; x: 50; anchors.verticalCenter: parent.verticalCenter; text: root.duration; fontSize: Style.small; bold: true; color: Style.textOnAccent }
    }
    Rectangle {
        x: 24
        y: 24
        width: 56
        height: 56
        visible: root.selecting
        radius: 28
        color: root.chosen ? Style.accent : Style.backdrop
        border { width: 4; color: Style.card }
        Picture { anchors.centerIn: parent; width: 36; height: 36; visible: root.chosen; source: "UI/Icon2/check"; color: Style.textOnAccent }
    }
    Item {
        x: place.width + 12 - width - 8
        y: place.y + place.height - height - 8
        width: Style.touch
        height: Style.touch
        visible: !root.selecting
        IconButton { objectName: "m_DownloadButton"; visible: root.downloadMode === 0; icon: "UI/Icon2/download" }
        Rectangle {
            anchors.fill: parent
            visible: root.downloadMode === 1
            radius: width / 2
            color: Style.accentSoft
            Spinner { anchors.centerIn: parent; width: Style.icon; height: Style.icon }
        }
        Rectangle {
            anchors { right: parent.right; bottom: parent.bottom; margins: 8 }
            width: 48
            height: 48
            visible: root.downloadMode === 2 && root.isFilm
            radius: 24
            color: Style.good
            Picture { anchors.centerIn: parent; width: 32; height: 32; source: "UI/Icon2/check"; color: Style.textOnAccent }
        }
    }
}
