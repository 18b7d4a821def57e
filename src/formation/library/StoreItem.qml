import QtQuick
import Ui

// A show in the library. A press on it chooses the show.
Widget {
    id: root
    property bool downloading: false
    property bool downloaded: false
    property bool chosen: false   // for the next flight
    property bool hasFilm: false
    sizeDelta: "438x486"

    component Fact: Row {
        property alias icon: icon.source
        property alias name: label.objectName
        spacing: 8
        Picture { id: icon; anchors.verticalCenter: parent.verticalCenter; width: 32; height: 32; color: Style.quietText }
        Label { id: label; fontSize: Style.small; color: Style.quietText }
    }

    ButtonBase {
        id: button
        objectName: "m_SelectButton"
        anchors.fill: parent
        Rectangle {
            id: card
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
            color: Style.text
            Picture { anchors.centerIn: parent; width: 88; height: 88; visible: !picture.hasImage; source: "UI/Icon2/sparkles"; color: Style.disabledText }
            RawImage { id: picture; objectName: "m_PreviewRawImage"; anchors.fill: parent }
            Rectangle {  // rounds its corners off
                anchors { fill: parent; margins: -8 }
                radius: parent.radius + 8
                color: "transparent"
                border { width: 8; color: card.color }
            }
            Rectangle {  // what a press on the card does
                anchors { right: parent.right; bottom: parent.bottom; margins: 16 }
                width: choice.width + 48
                height: 60
                visible: root.downloaded
                radius: height / 2
                color: root.chosen ? Style.good : Style.accent
                Label { id: choice; anchors.centerIn: parent; text: root.chosen ? "Shows.Chosen" : "Shows.Choose"; bold: true; color: Style.textOnAccent }
            }
        }
        Label {
            id: name
            objectName: "m_NameText"
            anchors { left: parent.left; right: parent.right; leftMargin: 20; rightMargin: 20; top: place.bottom; topMargin: 12 }
            height: 44
            bold: true
            bestFit: true
        }
        Row {
            anchors { left: name.left; top: name.bottom; topMargin: 4 }
            spacing: 20
            Fact { icon: "UI/Icon2/drone"; name: "m_DroneNumberText" }
            Fact { icon: "UI/Icon2/clock"; name: "m_DurationText" }
            Fact { icon: "UI/Icon2/current-location"; name: "m_TypeText" }
        }
    }
    Row {
        anchors { left: parent.left; bottom: parent.bottom; leftMargin: 18; bottomMargin: 18 }
        spacing: 16
        visible: root.downloaded
        IconButton { objectName: "m_PlacementButton"; icon: "UI/Icon2/map-pin" }
        IconButton { objectName: "m_3DPreviewButton"; icon: "UI/Icon2/cube" }
        IconButton { objectName: "m_GIFPreviewButton"; visible: root.hasFilm; icon: "UI/Icon2/movie" }
        IconButton { objectName: "m_DeleteButton"; icon: "UI/Icon2/trash"; color: Style.danger; background: Style.dangerSoft }
    }
    LabelButton {
        objectName: "m_DownloadButton"
        anchors { left: parent.left; right: parent.right; bottom: parent.bottom; margins: 18 }
        visible: !root.downloaded
        interactable: !root.downloading
        busy: root.downloading
        kind: "secondary"
        icon: "UI/Icon2/download"
        text: "12305"
    }
}
