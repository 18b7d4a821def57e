import QtQuick
import Ui

Widget {
    takesTouches: true
    Ground {}

    Widget {
        objectName: "m_SafeAreaPanel"
        anchors.fill: parent
        BackButton { id: back }
        Label {
            objectName: "m_DeviceNameText"
            anchors { left: back.right; leftMargin: Style.space; verticalCenter: back.verticalCenter }
            text: "30301"
            fontSize: Style.title
            bold: true
        }
        Grid {
            id: grid
            anchors { fill: parent; margins: 48; topMargin: 152 }
            columns: 4
            spacing: 24
            component Tile: StatusTile {
                readonly property int rows: camera.active || compass.active ? 4 : 3
                width: (grid.width - 3 * grid.spacing) / 4
                height: Math.min(240, (grid.height - (rows - 1) * grid.spacing) / rows)
            }
            Tile { objectName: "m_PowerBackground"; title: "Drone.Battery"; BatteryGauge {} }
            Tile { objectName: "m_WiFiSignalBackground"; icon: normal ? "UI/Icon2/wifi" : "UI/Icon2/wifi-off"; title: "Wi-Fi" }
            Tile { icon: "UI/Icon2/clock"; title: "Drone.FlightTime"; valueName: "m_FlightTimeText" }
            Tile { icon: "UI/Icon2/temperature"; title: "Drone.Temperature"; valueName: "m_TemperatureText" }
            Tile { icon: "UI/Icon2/device-sd-card"; title: "Drone.Storage"; valueName: "m_StorageText" }
            Tile { icon: "UI/Icon2/tag"; title: "Drone.Version"; valueName: "m_VersionText" }
            Tile { objectName: "m_IMUBackground"; icon: "UI/Icon2/rotate-3d"; title: "Drone.MotionSensor" }
            Tile { objectName: "m_FlowBackground"; icon: "UI/Icon2/grain"; title: "Drone.OpticalFlow" }
            Tile { objectName: "m_TOFBackground"; icon: "UI/Icon2/ruler-measure"; title: "Drone.HeightSensor" }
            Tile { objectName: "m_BarometerBackground"; icon: "UI/Icon2/gauge"; title: "Drone.Barometer" }
            Tile { objectName: "m_AvoidanceBackground"; icon: "UI/Icon2/shield-check"; title: "Drone.AvoidsObstacles" }
            Tile { objectName: "m_LaserBackground"; icon: "UI/Icon2/bolt"; title: "Drone.LaserReceiver" }
            Tile { id: camera; objectName: "m_BottomCameraBackground"; icon: "UI/Icon2/camera"; title: "Drone.BottomCamera" }
            Tile { id: compass; objectName: "m_MagnetometerBackground"; icon: "UI/Icon2/compass"; title: "Drone.Compass" }
        }
    }
}
