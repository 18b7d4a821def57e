import QtQuick
import Ui

// Live video over the whole screen, unless a world takes its place, and on it the controls that all piloting screens
// have. A screen adds its own ones: to the two columns at the sides, above the middle, anywhere on top, and between the
// video and the controls.
Widget {
    id: root
    default property alias extras: safeArea.data
    property alias leftColumn: leftColumn.data
    property alias rightColumn: rightColumn.data
    property alias notes: notes.data
    property alias scenery: scenery.data
    property bool hasVideo: true

    readonly property real margin: Style.gap * 1.5

    Loader {
        anchors.fill: parent
        active: root.hasVideo
        sourceComponent: PilotVideo { objectName: "m_PilotVideo" }
    }
    Widget { id: scenery; anchors.fill: parent }

    Widget {
        id: safeArea
        objectName: "m_SafeAreaPanel"
        anchors.fill: parent

        Widget {
            objectName: "m_StickPanelRectTransform"
            anchors.fill: parent
            OnScreenStick { objectName: "m_LeftStick"; anchorMin: "0,0"; anchorMax: "0,0"; anchoredPosition: "260,260" }
            OnScreenStick { objectName: "m_RightStick"; anchorMin: "1,0"; anchorMax: "1,0"; anchoredPosition: "-260,260" }
        }

        component LookButtons: Widget {
            property string side
            sizeDelta: "88x188"
            GlassButton { objectName: "m_" + side + "LookUpButton"; icon: "UI/Icon2/chevron-up" }
            GlassButton { objectName: "m_" + side + "LookDownButton"; y: 100; icon: "UI/Icon2/chevron-down" }
        }
        LookButtons { objectName: "m_LeftLoopUpOrDownBgRect"; side: "Left"; anchorMin: "0,0"; anchorMax: "0,0"; anchoredPosition: "497,200" }
        LookButtons { objectName: "m_RightLoopUpOrDownBgRect"; side: "Right"; anchorMin: "1,0"; anchorMax: "1,0"; anchoredPosition: "-497,200" }

        Widget {
            objectName: "m_TopPanelRectTransform"
            anchors { left: parent.left; right: parent.right; top: parent.top; margins: root.margin }
            height: 104
            GlassButton { objectName: "m_ReturnButton"; icon: "UI/Icon2/arrow-left"; text: "Flight.Back" }
            Rectangle {
                anchors.centerIn: parent
                width: readouts.width + 2 * Style.space
                height: 72
                radius: height / 2
                color: Style.glass
                visible: state.text !== ""
                Row {
                    id: readouts
                    anchors.centerIn: parent
                    spacing: Style.space
                    component ReadOut: Label { anchors.verticalCenter: parent.verticalCenter; color: "white" }
                    ReadOut { id: state; objectName: "m_FlyText"; bold: true }
                    ReadOut { objectName: "m_HeightText" }
                    ReadOut { objectName: "m_SpeedText" }
                }
            }
            Row {
                anchors.right: parent.right
                spacing: 8
                GlassButton { objectName: "m_ConnectButton"; icon: "UI/Icon2/plug-connected"; text: "Common.Connect" }
                GlassButton {
                    objectName: "m_StatusButton"
                    icon: interactableInHierarchy ? "UI/Icon2/drone" : "UI/Icon2/drone-off"
                    text: "Flight.Drone"
                }
                GlassButton {
                    property bool connected: true
                    objectName: "m_WiFiButton"
                    icon: connected ? "UI/Icon2/wifi" : "UI/Icon2/wifi-off"
                    text: "Wi-Fi"
                }
                BatteryGauge { height: parent.height; background: Style.glass }
                GlassButton { objectName: "m_SettingButton"; icon: "UI/Icon2/settings"; text: "Settings.Title" }
            }
        }

        Column {
            id: notes
            anchors { horizontalCenter: parent.horizontalCenter; top: parent.top; topMargin: 232 }
            spacing: Style.gap
            Label { objectName: "m_StickValueTestText"; anchors.horizontalCenter: parent.horizontalCenter; fontSize: Style.small; color: "white" }
        }

        Widget {
            objectName: "m_VerticalLayoutBgRect"
            anchors { left: parent.left; leftMargin: root.margin; top: parent.top; topMargin: 156 }
            implicitWidth: leftColumn.width
            implicitHeight: leftColumn.height
            Column { id: leftColumn; spacing: Style.gap }
        }
        Widget {
            objectName: "m_PhotoOrVideoBgRect"
            anchors { right: parent.right; rightMargin: root.margin; top: parent.top; topMargin: 156 }
            implicitWidth: rightColumn.width
            implicitHeight: rightColumn.height
            Column { id: rightColumn; spacing: Style.gap }
        }

        // Drawn up and down, it turns the camera along.
        Widget {
            objectName: "m_CameraRotationGroup"
            anchors { right: parent.right; rightMargin: 176; top: parent.top; topMargin: 156 }
            width: 64
            height: 320
            Rectangle { anchors.fill: parent; radius: width / 2; color: Style.glass }
            Widget {  // wider than it looks: a finger that misses it takes a stick
                id: strip
                property real position: 0
                objectName: "m_CameraScrollRect"
                anchors { fill: parent; margins: -24; leftMargin: -48 }
            }
            Item {
                anchors { fill: parent; topMargin: 24; bottomMargin: 24 }
                clip: true
                Repeater {
                    model: 12
                    Rectangle {
                        readonly property real place: (index * 24 - strip.position) % 288
                        anchors.horizontalCenter: parent.horizontalCenter
                        y: place < 0 ? place + 288 : place
                        width: index % 3 == 0 ? 36 : 20
                        height: 4
                        radius: 2
                        color: "white"
                    }
                }
            }
            Rectangle { anchors.centerIn: parent; width: 52; height: 8; radius: 4; color: Style.lit }
        }

        Widget {
            objectName: "m_BottomPanelRectTransform"
            anchors { horizontalCenter: parent.horizontalCenter; bottom: parent.bottom; bottomMargin: root.margin }
            width: 480
            height: 176
            TakeOffControls { anchors.centerIn: parent }
            GlassButton {
                objectName: "m_LockButton"
                anchors { right: parent.right; verticalCenter: parent.verticalCenter }
                content: "#ff9d9d"
                icon: "UI/Icon2/hand-stop"
                text: "Flight.Stop"
            }
        }
        StopSlider { anchors { horizontalCenter: parent.horizontalCenter; bottom: parent.bottom; bottomMargin: 232 } }
    }
}
