import QtQuick
import Ui

// The base stations around a show, seen from above: four in the corners, the others halfway between them.
Widget {
    objectName: "m_StationPlacementImage"
    Widget {
        anchors { fill: parent; leftMargin: 120; rightMargin: 120; topMargin: 72; bottomMargin: 72 }
        Rectangle { anchors.fill: parent; radius: Style.radius; color: Style.sunken; border { width: 4; color: Style.line } }
        Column {
            anchors.centerIn: parent
            spacing: Style.gap
            Picture { anchors.horizontalCenter: parent.horizontalCenter; width: 96; height: 96; source: "UI/Icon2/drone"; color: Style.track }
            Label { anchors.horizontalCenter: parent.horizontalCenter; text: "Formation.Show"; color: Style.quietText }
        }

        component Distances: Widget {
            id: layout
            property alias places: repeater.model  // in the order of the way around, from station 0
            anchors.fill: parent
            Repeater {
                id: repeater
                Item {
                    required property point modelData
                    x: modelData.x * layout.width
                    y: (1 - modelData.y) * layout.height
                    Rectangle {
                        anchors.centerIn: parent
                        visible: length.text !== ""
                        width: length.width + 32
                        height: 48
                        radius: 24
                        color: Style.accentSoft
                        Label { id: length; anchors.centerIn: parent; bold: true; fontSize: Style.small; color: Style.accent }
                    }
                }
            }
        }
        Distances { objectName: "m_StationDistanceRects0"; places: [Qt.point(0.5, 0), Qt.point(1, 0.5), Qt.point(0.5, 1), Qt.point(0, 0.5)] }
        Distances {
            objectName: "m_StationDistanceRects1"
            places: [Qt.point(0.5, 0), Qt.point(1, 0.25), Qt.point(1, 0.75), Qt.point(0.5, 1), Qt.point(0, 0.75), Qt.point(0, 0.25)]
        }
        Distances {
            objectName: "m_StationDistanceRects2"
            places: [Qt.point(0.25, 0), Qt.point(0.75, 0), Qt.point(1, 0.25), Qt.point(1, 0.75), Qt.point(0.75, 1), Qt.point(0.25, 1), Qt.point(0, 0.75), Qt.point(0, 0.25)]
        }

        Repeater {
            model: ["0,0", "1,0", "1,1", "0,1", "0.5,0", "1,0.5", "0.5,1", "0,0.5"]
            Widget {
                id: slot
                required property int index
                required property string modelData
                property bool online: false
                readonly property color tone: online ? Style.accent : Style.disabledText
                objectName: "m_StationSlotRects" + index
                anchorMin: modelData
                anchorMax: modelData
                sizeDelta: "232x128"
                Rectangle { anchors.fill: parent; radius: Style.radius; color: Style.card; border { width: 4; color: slot.tone } }
                Picture { x: 20; y: 16; width: 48; height: 48; source: slot.online ? "UI/Icon2/antenna-bars-5" : "UI/Icon2/wifi-off"; color: slot.tone }
                Label { objectName: "m_StationIDText"; anchors { right: parent.right; rightMargin: 24 } y: 8; height: 64; fontSize: Style.title; bold: true; color: slot.tone }
                Rectangle {
                    x: 20
                    y: 90
                    width: 104
                    height: 12
                    color: Style.line
                    Picture { objectName: "m_StationPowerImage"; anchors.fill: parent; preserveAspect: false; color: Style.good }
                }
                Label { anchors { right: parent.right; rightMargin: 24 } y: 78; height: 40; text: percent.text + " %"; fontSize: Style.small; color: Style.quietText }
                Label { id: percent; objectName: "m_StationPowerText"; visible: false }
            }
        }
    }
}
