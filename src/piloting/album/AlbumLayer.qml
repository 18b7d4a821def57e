import QtQuick
import Ui

// Leaves the upper left corner to the screen's own way back.
Widget {
    takesTouches: true
    ButtonBase {
        objectName: "m_AlbumLayerBg"
        anchors.fill: parent
        Ground {}
    }
    ChoiceRow {
        anchors.horizontalCenter: parent.horizontalCenter
        y: 32
        component Mode: ButtonBase {
            id: mode
            property alias text: label.text
            implicitWidth: Math.max(160, label.implicitWidth + 48)
            implicitHeight: Style.touch - 12
            Rectangle {
                anchors.fill: parent
                radius: Style.radius - 6
                color: !mode.interactable ? Style.accent : mode.pressed ? Style.accentSoft : "transparent"
            }
            Label { id: label; anchors.centerIn: parent; bold: true; color: mode.interactable ? Style.quietText : Style.textOnAccent }
        }
        Mode { objectName: "m_Album_SwitchToFVideo"; text: "Gallery.Videos" }
        Mode { objectName: "m_Album_SwitchToPhoto"; text: "Gallery.Photos" }
    }
    ScrollView {
        objectName: "content"
        active: false
        anchors { top: parent.top; topMargin: 152; bottom: parent.bottom; horizontalCenter: parent.horizontalCenter }
        width: 4 * 420 + 3 * 24
        WidgetTemplate { objectName: "m_AlbumScrollItem"; AlbumScrollItem {} }
    }
    Widget {
        objectName: "m_EmptyPanel"
        active: false
        anchors.centerIn: parent
        width: 900
        height: 400
        EmptyState { anchors.centerIn: parent; width: parent.width; icon: "UI/Icon2/photo"; title: "Gallery.Empty"; hint: "Gallery.EmptyHint" }
    }
    Widget {
        objectName: "m_AlbumMenuBar"
        active: false
        takesTouches: true
        sizeDelta: "360x336"
        Card { anchors.fill: parent }
        Column {
            anchors.centerIn: parent
            width: parent.width - 32
            spacing: Style.gap
            LabelButton { objectName: "VeiwBtn"; width: parent.width; kind: "secondary"; text: "Gallery.View"; icon: "UI/Icon2/eye" }
            LabelButton { objectName: "DownLoadBtn"; width: parent.width; kind: "secondary"; text: "12305"; icon: "UI/Icon2/download" }
            LabelButton { objectName: "DeleteBtn"; width: parent.width; kind: "danger"; text: "Gallery.Delete"; icon: "UI/Icon2/trash" }
        }
    }
    PreviewPanel { objectName: "m_MedioViewer"; active: false; anchors.fill: parent }
}
