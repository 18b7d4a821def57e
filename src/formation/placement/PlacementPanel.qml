import QtQuick
import Ui

// The plan of where each drone of a show stands. Its lower right corner is free for buttons of the host.
Widget {
    id: panel
    property bool uwb: false      // the show is made for base stations, not for a mat
    property bool closable: true  // by a button of its own
    takesTouches: true
    Ground { anchors.margins: -200 }  // beyond the safe area, too

    component Distance: Item {  // to measure on the floor
        property string name: "m_DistanceText"
        property bool strong: false
        Rectangle {
            anchors.centerIn: parent
            width: length.width + 48
            height: length.height
            radius: height / 2
            color: parent.strong ? Style.accentSoft : Style.card
            Label {
                id: length
                objectName: parent.parent.name
                anchors.centerIn: parent
                fontSize: 92
                bold: true
                color: parent.parent.strong ? Style.accent : Style.quietText
            }
        }
    }
    component Distances: Widget {
        property alias places: repeater.model  // parts of the way along both sides, from the lower left corner
        anchors.fill: parent
        Repeater {
            id: repeater
            Distance {
                required property int index
                required property point modelData
                name: "m_DistanceText" + index
                x: modelData.x * parent.width
                y: (1 - modelData.y) * parent.height
            }
        }
    }
    component Bar: Widget {
        anchorMin: "0,0"
        anchorMax: "0,0"
        Rectangle { anchors.fill: parent; color: Style.accent }
        Distance { x: parent.width / 2; y: parent.height / 2 - (parent.width > parent.height ? 124 : 0); strong: true }  // clear of the drones
    }

    component GridLine: Rectangle {
        readonly property real thickness: Math.max(4, 1.5 / plan.scale)  // seen while all of the plan shows
        color: Style.line
        antialiasing: true
    }
    component Metre: Label {  // from the corner, along an edge
        required property int index
        visible: plan.scale < 1  // from near they would be huge
        text: index + 1 + "m"
        fontSize: 80
        color: Style.quietText
    }

    Widget {
        id: plan
        objectName: "m_PlacementImage"
        anchorMin: "0,0"
        anchorMax: "0,0"
        sizeDelta: "4096x4096"
        Rectangle { anchors.fill: parent; radius: 60; color: Style.card; border { width: 8; color: Style.line } }

        Item {  // a square of the mat for each of its codes
            anchors.fill: parent
            visible: !panel.uwb
            Repeater { model: 27; GridLine { x: 174 + 144 * index - width / 2; width: thickness; height: plan.height } }
            Repeater { model: 27; GridLine { y: plan.height - 174 - 144 * index - height / 2; width: plan.width; height: thickness } }
            Repeater { model: 8; Metre { x: 582 + 480 * index - width / 2; y: plan.height - 52 - height / 2 } }
            Repeater { model: 8; Metre { x: 52 - width / 2; y: plan.height - 582 - 480 * index - height / 2; rotation: -90 } }
        }
        Widget {
            objectName: "m_FlightRange"
            anchorMin: "0,0"
            anchorMax: "0,0"
            Rectangle { anchors.fill: parent; radius: 24; color: "#142563eb"; border { width: 10; color: Style.accent } }
        }
        Widget {
            objectName: "m_StationFrame"
            visible: panel.uwb
            anchors { fill: parent; margins: 220 }
            Rectangle { anchors.fill: parent; color: "transparent"; border { width: 8; color: Style.track } }
            Bar { objectName: "m_StationToDroneInX" }
            Bar { objectName: "m_StationToDroneInY" }
            Bar { objectName: "m_DroneToDroneInX" }
            Bar { objectName: "m_DroneToDroneInY" }
            Distances { objectName: "m_Distances4"; places: [Qt.point(0, 0.5), Qt.point(0.5, 0)] }
            Distances { objectName: "m_Distances6"; places: [Qt.point(0, 0.25), Qt.point(0, 0.75), Qt.point(0.5, 0)] }
            Distances { objectName: "m_Distances8"; places: [Qt.point(0, 0.25), Qt.point(0, 0.75), Qt.point(0.25, 0), Qt.point(0.75, 0)] }
            Repeater {
                model: ["0,0", "1,0", "1,1", "0,1", "0.5,0", "1,0.5", "0.5,1", "0,0.5"]
                Widget {
                    required property int index
                    required property string modelData
                    objectName: "m_StationImage" + index
                    anchorMin: modelData
                    anchorMax: modelData
                    sizeDelta: "230x230"
                    Rectangle { anchors.fill: parent; radius: 56; color: Style.accent }
                    Label { objectName: "m_StationIDText"; anchors.centerIn: parent; fontSize: 130; bold: true; color: Style.textOnAccent }
                }
            }
        }
        RowListBase {
            objectName: "m_PlacementItems"
            anchors.fill: parent
            row: Component { PlacementItem { magnification: panel.uwb ? 1 : Math.max(1, Math.min(0.5 / plan.scale, 1.75)) } }
        }
    }

    component Fact: Item {
        property alias name: name.text
        property alias value: value.objectName
        property alias text: value.text
        width: parent.width
        height: 44
        Label {
            id: name
            anchors { left: parent.left; right: value.left; rightMargin: 12 }
            height: parent.height
            fontSize: Style.small
            bestFit: true
            color: Style.quietText
        }
        Label { id: value; anchors.right: parent.right; height: parent.height; bold: true }
    }
    component Speed: InputField {  // for developers, who try which ones feel right
        width: parent.width
        contentType: InputFieldBase.DecimalNumber
        clearable: false
    }

    BackButton { objectName: "m_ClosePlacementButton"; active: panel.closable }
    Card {
        anchors { right: parent.right; top: parent.top; margins: 32 }
        width: 372
        height: facts.height + 2 * Style.space
        takesTouches: true
        Column {
            id: facts
            x: Style.space
            y: Style.space
            width: parent.width - 2 * Style.space
            spacing: Style.gap
            Label { width: parent.width; text: "Placement.Title"; fontSize: Style.heading; bold: true }
            Label { width: parent.width; text: "Placement.Hint"; fontSize: Style.small; color: Style.quietText }
            Fact { name: "61005"; value: "m_LengthText" }
            Fact { name: "61006"; value: "m_WidthText" }
            Fact { name: "61004"; value: "m_HeightText" }
            Fact { visible: panel.uwb; name: "61008"; text: "0.50m" }
            Fact { visible: panel.uwb; name: "61009"; text: "0.50m" }
            Label { visible: panel.uwb; text: "Placement.Stations"; fontSize: Style.small; color: Style.quietText }
            SegmentedTabs {
                visible: panel.uwb
                Tab { objectName: "m_Toggle4"; text: "4" }
                Tab { objectName: "m_Toggle6"; text: "6" }
                Tab { objectName: "m_Toggle8"; text: "8" }
            }
            Speed { objectName: "m_MoveSpeedInputField" }
            Speed { objectName: "m_ScaleSpeedInputField" }
        }
    }
}
