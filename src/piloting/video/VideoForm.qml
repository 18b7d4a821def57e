import QtQuick
import Ui

Widget {
    id: form
    property bool fullScreen: false

    Widget {
        objectName: "m_SafeAreaPanel"
        anchors.fill: parent
        Widget {
            id: place
            anchors { right: parent.right; top: parent.top }
            width: form.fullScreen ? parent.width : 480
            height: width * parent.height / parent.width
            clip: true
            takesTouches: true
            PilotVideo {
                objectName: "m_PilotVideo"
                width: Math.max(800, place.width)  // its words need as much
                height: width * place.height / place.width
                transformOrigin: Item.TopLeft
                scale: place.width / width
            }
            GlassButton {
                objectName: "m_FullScreenButton"
                anchors { right: parent.right; top: parent.top; margins: 8 }
                width: 76
                height: 76
                icon: form.fullScreen ? "UI/Icon2/minimize" : "UI/Icon2/maximize"
            }
        }

        Widget {
            objectName: "m_StatusPanel"
            active: !form.fullScreen
            anchors { left: place.left; right: parent.right; top: place.bottom; bottom: parent.bottom }
            takesTouches: true
            Rectangle { anchors.fill: parent; color: Style.card }
            Column {
                id: rows
                anchors { fill: parent; leftMargin: 24; rightMargin: 24; topMargin: Style.gap; bottomMargin: Style.gap }
                component Value: Label {
                    alignment: Qt.AlignRight | Qt.AlignVCenter
                    fontSize: Style.small
                    bold: true
                }
                component Row1: Item {
                    property alias title: title.text
                    property alias valueName: value.objectName
                    width: rows.width
                    height: rows.height / 13
                    Label { id: title; anchors { left: parent.left; right: value.left; rightMargin: Style.gap } height: parent.height; fontSize: Style.small; bestFit: true; color: Style.quietText }
                    Value { id: value; anchors.right: parent.right; width: 160; height: parent.height }
                }
                component Row3: Item {
                    property alias title: heading.text
                    property string names
                    property var values: []
                    width: rows.width
                    height: 2 * rows.height / 13
                    Label { id: heading; width: parent.width; height: parent.height / 2; fontSize: Style.small; bestFit: true; color: Style.quietText }
                    Repeater {
                        model: 3
                        Item {
                            x: index * parent.width / 3
                            y: parent.height / 2
                            width: parent.width / 3
                            height: parent.height / 2
                            Label { height: parent.height; text: names.charAt(index); fontSize: Style.small; color: Style.disabledText }
                            Value { objectName: values[index]; anchors { right: parent.right; rightMargin: index < 2 ? 20 : 0 } width: 112; height: parent.height }
                        }
                    }
                }
                Row1 { title: "Drone.Battery"; valueName: "m_BatteryText" }
                Row1 { title: "Drone.ThisFlight"; valueName: "m_FlightTimeText" }
                Row1 { title: "Drone.FlightTime"; valueName: "m_TotalFlightTime" }
                Row1 { title: "Drone.Temperature"; valueName: "m_TemperatureText" }
                Row1 { title: "Drone.Height"; valueName: "m_RelativeAltitudeText" }
                Row1 { title: "Drone.HeightSensor"; valueName: "m_TOFText" }
                Row1 { title: "Drone.Barometer"; valueName: "m_BarometerText" }
                Row3 { title: "Drone.Speed"; names: "XYZ"; values: ["m_VelocityXSpeedText", "m_VelocityYSpeedText", "m_VelocityZSpeedText"] }
                Row3 { title: "Drone.Acceleration"; names: "XYZ"; values: ["m_AccelerateXSpeedText", "m_AccelerateYSpeedText", "m_AccelerateZSpeedText"] }
                Row3 { title: "Drone.Angles"; names: "↻↕↔"; values: ["m_YawAngleText", "m_PitchAngleText", "m_RollAngleText"] }
            }
        }
    }
}
