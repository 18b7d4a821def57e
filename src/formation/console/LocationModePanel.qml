import QtQuick
import Ui

// A card under its button, on dark ground, since the colour of what is chosen is bright.
Widget {
    id: root
    property bool usesStations: false
    width: 560
    height: content.implicitHeight + 56
    takesTouches: true

    component Mode: ButtonBase {
        id: mode
        property bool chosen
        property alias icon: icon.source
        property alias text: label.text
        width: content.width
        height: Style.touch
        readonly property color tone: chosen ? "#83fcf5" : "white"
        Rectangle { anchors.fill: parent; radius: Style.radius; color: mode.pressed || mode.chosen ? "#33ffffff" : "#14ffffff" }
        Picture { id: icon; x: 24; anchors.verticalCenter: parent.verticalCenter; width: Style.icon; height: Style.icon; color: mode.tone }
        Label {
            id: label
            anchors { left: icon.right; leftMargin: Style.gap; right: ring.left; rightMargin: Style.gap; top: parent.top; bottom: parent.bottom }
            bestFit: true
            color: mode.tone
        }
        Rectangle {
            id: ring
            anchors { right: parent.right; rightMargin: 24; verticalCenter: parent.verticalCenter }
            width: 44
            height: 44
            radius: 22
            color: "transparent"
            border { width: mode.chosen ? 13 : 3; color: mode.tone }
        }
    }

    Rectangle { anchors.fill: parent; radius: Style.cardRadius; color: "#1c2a40" }
    Column {
        id: content
        x: 28
        y: 28
        width: parent.width - 56
        spacing: 12
        Label { width: parent.width; text: "Formation.Positioning"; bold: true; color: "white" }
        Mode { objectName: "m_QRLocationButton"; chosen: !root.usesStations; icon: "UI/Icon2/qrcode"; text: "60010" }
        Mode { objectName: "m_UWBLocationButton"; chosen: root.usesStations; icon: "UI/Icon2/antenna-bars-5"; text: "60011" }
        Row {
            spacing: 12
            LabelButton { objectName: "m_CancelLocationModePanelButton"; width: (content.width - 12) / 2; kind: "secondary"; text: "90001" }
            LabelButton { objectName: "m_ConfirmLocationModePanelButton"; width: (content.width - 12) / 2; text: "90002" }
        }
    }
}
