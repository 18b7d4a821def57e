import QtQuick
import Ui

Widget {
    id: root
    property bool landing: false
    property int battery: 2  // 0: short, 1: a warning, 2: full
    readonly property color glass: "#a6101c33"

    PilotVideo { objectName: "m_PilotVideo"; anchors.fill: parent }
    CrossImage { objectName: "AimBox"; source: "UI/Icon2/focus-centered" }
    Picture { objectName: "m_DamageImage"; anchors.fill: parent; color: "#b3f5333f" }

    Widget {
        objectName: "m_SafeAreaPanel"
        anchors.fill: parent
        // Many long lines reach the buttons, which stay above them.
        RowList {
            objectName: "m_GameMsgWindow"
            x: 24
            y: 260
            spacing: 2
            row: Widget {
                width: Math.min(540, news.implicitWidth + 24)
                height: news.implicitHeight + 4
                Rectangle { anchors.fill: parent; radius: 8; color: root.glass }
                Label {
                    id: news
                    objectName: "Text"
                    anchors { fill: parent; leftMargin: 12; rightMargin: 12 }
                    fontSize: 22
                    color: "white"
                }
            }
        }
        ControllerSticks {}

        component LookButtons: Widget {
            property int number
            sizeDelta: "88x188"
            anchorMin: Qt.point(number - 1, 0)
            anchorMax: Qt.point(number - 1, 0)
            anchoredPosition: Qt.point(number === 1 ? 497 : -497, 200)
            GlassButton { objectName: "LookUpBtn" + parent.number; icon: "UI/Icon2/chevron-up" }
            GlassButton { objectName: "LookDownBtn" + parent.number; y: 100; icon: "UI/Icon2/chevron-down" }
        }
        LookButtons { number: 1 }
        LookButtons { number: 2 }
        FireButton { side: "Left" }
        FireButton { side: "Right" }

        GlassButton { objectName: "EscBtn"; x: 24; y: 24; icon: "UI/Icon2/logout"; text: "Flight.Back" }
        Row {
            anchors { right: parent.right; top: parent.top; margins: 24 }
            spacing: 8
            GlassButton { objectName: "m_ORLButton"; icon: "UI/Icon2/target"; text: "Arena.HitSensor" }
            GlassButton { objectName: "OpenVideoBtn"; icon: "UI/Icon2/video"; text: "Arena.Video" }
            GlassButton { objectName: "CloseVideoBtn"; icon: "UI/Icon2/video-off"; text: "Arena.VideoOff" }
            GlassButton {
                objectName: "BatteryBtn"
                icon: root.battery === 2 ? "UI/Icon2/battery" : "UI/Icon2/battery-1"
                content: ["#ff8f8f", "#ffc63c", "#86f4de"][root.battery]
                text: "Drone.Battery"
            }
            GlassButton { objectName: "SettingBtn"; icon: "UI/Icon2/settings"; text: "Settings.Title" }
        }
        BattleBoard { anchors { left: parent.left; right: parent.right; top: parent.top; topMargin: 148 } }

        Column {
            anchors { horizontalCenter: parent.horizontalCenter; top: parent.top; topMargin: 256 }
            spacing: Style.gap
            Widget {
                anchors.horizontalCenter: parent.horizontalCenter
                width: 560
                height: 64
                Rectangle { anchors.fill: parent; radius: height / 2; color: root.glass }
                Picture { x: 20; anchors.verticalCenter: parent.verticalCenter; width: 36; height: 36; source: "UI/Icon2/heart"; color: "#ff8f8f" }
                Rectangle { x: 72; anchors.verticalCenter: parent.verticalCenter; width: 270; height: 20; radius: 10; color: "#59ffffff" }
                Picture { objectName: "m_hpslider"; x: 72; anchors.verticalCenter: parent.verticalCenter; width: 270; height: 20; color: "#ff5b5b" }
                Label {
                    objectName: "hp_text"
                    anchors { left: parent.left; leftMargin: 354; right: parent.right; rightMargin: 20; verticalCenter: parent.verticalCenter }
                    height: 40
                    alignment: Qt.AlignRight | Qt.AlignVCenter
                    bestFit: true
                    fontSize: Style.small
                    color: "white"
                }
            }
            Widget {
                objectName: "m_RespawnBorad"
                anchors.horizontalCenter: parent.horizontalCenter
                width: 560
                height: 96
                Widget {
                    objectName: "image"
                    anchors.fill: parent
                    Rectangle { anchors.fill: parent; radius: height / 2; color: "#d9ab1f2b" }
                }
                Label {
                    anchors { left: parent.left; leftMargin: 40; right: seconds.left; rightMargin: Style.gap; verticalCenter: parent.verticalCenter }
                    height: 60
                    text: "Arena.Out"
                    fontSize: Style.heading
                    bestFit: true
                    bold: true
                    color: "white"
                }
                Label { id: seconds; objectName: "text"; anchors { right: parent.right; rightMargin: 40; verticalCenter: parent.verticalCenter } fontSize: Style.display; bold: true; color: "white" }
            }
            Label {
                objectName: "m_HitByText"
                anchors.horizontalCenter: parent.horizontalCenter
                width: 760
                height: 64
                alignment: Qt.AlignCenter
                fontSize: Style.heading
                bestFit: true
                bold: true
                color: "white"
                Rectangle { z: -1; anchors.fill: parent; radius: height / 2; color: "#d9ab1f2b" }
            }
        }

        Rectangle {
            anchors { horizontalCenter: parent.horizontalCenter; bottom: parent.bottom; bottomMargin: 240 }
            width: landing.width + 2 * Style.space
            height: 80
            radius: height / 2
            color: "#e6101c33"
            visible: root.landing
            Label { id: landing; anchors.centerIn: parent; text: "Flight.Landing"; fontSize: Style.heading; bold: true; color: "white" }
        }

        Row {
            anchors { horizontalCenter: parent.horizontalCenter; bottom: parent.bottom; bottomMargin: 40 }
            spacing: Style.space
            GlassButton { objectName: "ArmBtn"; icon: "UI/Icon2/power"; text: "Flight.Arm" }
            GlassButton { objectName: "m_LockButton"; content: "#ff9d9d"; icon: "UI/Icon2/hand-stop"; text: "Flight.Stop" }
        }
        StopSlider { anchors { horizontalCenter: parent.horizontalCenter; bottom: parent.bottom; bottomMargin: 176 } }
    }
}
