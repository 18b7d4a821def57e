import QtQuick
import Ui

Widget {
    id: root
    property bool online: false
    property int battery: 2  // 0: short, 1: a warning, 2: full
    property bool armed: false
    property bool flying: false
    property bool landing: false
    property bool photoMode: false
    property bool recording: false
    readonly property color glass: "#a6101c33"

    PilotVideo { objectName: "m_PilotVideo"; anchors.fill: parent }
    CrossImage { objectName: "AimBox"; active: false; source: "UI/Icon2/focus-centered" }

    Widget {
        objectName: "m_SafeAreaPanel"
        anchors.fill: parent
        ControllerSticks {}

        Label { objectName: "m_DebugSticks"; active: false; x: parent.width / 2 - 500; width: 880; height: 50; fontSize: 38; bestFit: true; color: "white" }
        Label { objectName: "m_DebugDrone"; active: false; x: parent.width / 2 + 400; width: 400; height: 50; fontSize: 38; bestFit: true; color: "white" }

        component LookButton: CustomButtonBase {
            property alias icon: icon.source
            width: Style.touch
            height: Style.touch
            Rectangle { anchors.fill: parent; radius: width / 2; color: parent.pressed ? Style.accent : root.glass }
            Picture { id: icon; anchors.centerIn: parent; width: Style.icon; height: Style.icon; color: "white" }
        }
        component LookButtons: Widget {
            property string number
            property bool isLeft: number !== ""
            sizeDelta: "88x188"
            anchorMin: Qt.point(isLeft ? 0 : 1, 0)
            anchorMax: Qt.point(isLeft ? 0 : 1, 0)
            anchoredPosition: Qt.point(isLeft ? 497 : -497, 200)
            LookButton { objectName: "LookUpBtn" + parent.number; icon: "UI/Icon2/chevron-up" }
            LookButton { objectName: "LookDownBtn" + parent.number; y: 100; icon: "UI/Icon2/chevron-down" }
        }
        LookButtons {}
        LookButtons { number: "2" }

        component AttackButton: GlassButton { sizeDelta: "120x120"; glass: "#bfdc2f3c"; icon: "UI/Icon2/bolt" }
        AttackButton { objectName: "AttackBtn1"; anchorMin: "0,0"; anchorMax: "0,0"; anchoredPosition: "390,490" }
        AttackButton { objectName: "AttackBtn2"; anchorMin: "1,0"; anchorMax: "1,0"; anchoredPosition: "-390,490" }

        Row {
            anchors { right: parent.right; top: parent.top; rightMargin: 24; topMargin: 64 }
            spacing: 8
            GlassButton {
                objectName: "FlyBtn"
                icon: root.flying ? "UI/Icon2/plane-arrival" : "UI/Icon2/plane-departure"
                text: root.flying ? "30219" : "30218"
            }
            GlassButton { objectName: "ArmBtn"; visible: !root.armed; icon: "UI/Icon2/power"; text: "Flight.Arm" }
            GlassButton { objectName: "DisArmBtn"; visible: root.armed; content: "#ff9d9d"; icon: "UI/Icon2/hand-stop"; text: "Flight.Stop" }
            GlassButton { objectName: "PhotoBtn"; icon: "UI/Icon2/photo"; text: "Gallery.Title" }
            GlassButton { objectName: "OpenVideoBtn"; icon: "UI/Icon2/video"; text: "Flight.TurnVideoOn" }
            GlassButton { objectName: "CloseVideoBtn"; icon: "UI/Icon2/video-off"; text: "Flight.TurnVideoOff" }
            GlassButton { objectName: "MoreBtn"; icon: "UI/Icon2/sparkles"; text: "Flight.Tricks" }
            GlassButton {
                objectName: "BatteryBtn"
                icon: root.battery === 2 ? "UI/Icon2/battery" : "UI/Icon2/battery-1"
                content: ["#ff8f8f", "#ffc63c", "#86f4de"][root.battery]
                text: "Drone.Battery"
            }
            GlassButton { objectName: "SettingBtn"; icon: "UI/Icon2/settings"; text: "Settings.Title" }
        }

        Rectangle {
            x: 176
            y: 64
            width: 440
            height: 104
            radius: Style.radius
            color: root.glass
            Picture {
                x: 20
                anchors.verticalCenter: parent.verticalCenter
                width: Style.icon
                height: Style.icon
                source: root.online ? "UI/Icon2/drone" : "UI/Icon2/drone-off"
                color: root.online ? "#86f4de" : "#ff8f8f"
            }
            Rectangle { x: 88; y: 66; width: 332; height: 16; radius: 8; color: "#59ffffff" }
            Picture { objectName: "m_hpslider"; x: 88; y: 66; width: 332; height: 16; color: "#ff5b5b" }
            Label { objectName: "hp_text"; x: 88; y: 14; width: 332; height: 44; fontSize: Style.small; color: "white" }
        }

        Column {
            x: 24
            y: 200
            spacing: Style.gap
            GlassButton {
                objectName: "ModeBtn"
                icon: root.photoMode ? "UI/Icon2/camera" : "UI/Icon2/video"
                text: root.photoMode ? "Gallery.Photos" : "Gallery.Videos"
            }
            ButtonBase {
                objectName: "ShootBtn"
                width: 128
                height: 128
                Rectangle { anchors.fill: parent; radius: width / 2; color: "#59101c33"; border { width: 8; color: "white" } }
                Rectangle {
                    anchors.centerIn: parent
                    width: parent.pressed ? 80 : 92
                    height: width
                    radius: width / 2
                    color: root.recording ? Style.danger : "white"
                }
            }
        }

        SingleMotions { objectName: "MoreLayer"; active: false }

        Rectangle {
            anchors { horizontalCenter: parent.horizontalCenter; bottom: parent.bottom; bottomMargin: 64 }
            width: landing.width + 2 * Style.space
            height: 80
            radius: height / 2
            color: "#e6101c33"
            visible: root.landing
            Label { id: landing; anchors.centerIn: parent; text: "Flight.Landing"; fontSize: Style.heading; bold: true; color: "white" }
        }

        AlbumLayer { objectName: "m_AlbumLayer"; active: false; anchors.fill: parent }
        GlassButton { objectName: "EscBtn"; x: 24; y: 64; icon: "UI/Icon2/arrow-left"; text: "Flight.Back" }
    }
}
