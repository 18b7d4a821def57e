import QtQuick
import Ui

// A channel to choose. That of the chosen one is a bright colour, which needs a dark ground.
Widget {
    id: root
    property int band: 0
    property bool chosen: false
    implicitWidth: 256
    implicitHeight: Style.touch
    ButtonBase {
        id: button
        objectName: "m_BackgroundButton"
        anchors.fill: parent
        Rectangle {
            anchors.fill: parent
            radius: Style.radius
            color: button.pressed ? "#33425c" : "#1c2a40"
            border { width: root.chosen ? 5 : 0; color: name.color }
        }
        Row {
            anchors.centerIn: parent
            spacing: 12
            Label { id: name; text: "63210"; bold: true; color: root.chosen ? "#86f4de" : "white" }
            Label { objectName: "m_StationBandText"; text: root.band; bold: true; color: name.color }
        }
    }
}
