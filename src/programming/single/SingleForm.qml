import QtQuick
import Ui

// Around the editor page: a bar above it, and at its right a column with the drone in its scene and what runs the
// program. The live video takes a column of its own at the edge.
Widget {
    id: form
    property bool hidesBlocks: false
    property bool showsVideo: false
    readonly property real barHeight: 70
    readonly property real columnWidth: 370
    readonly property real videoWidth: showsVideo ? 480 : 0

    Widget {
        objectName: "m_SafeAreaPanel"
        anchors.fill: parent

        // ---- The scene ----
        Widget {
            id: scene
            objectName: "m_SceneArea"
            anchors { right: parent.right; rightMargin: form.videoWidth; top: parent.top; topMargin: form.barHeight; bottom: parent.bottom }
            width: form.hidesBlocks ? parent.width - form.videoWidth : form.columnWidth
        }

        // ---- The bar ----
        EditorBar {
            anchors { left: parent.left; right: parent.right; rightMargin: form.videoWidth; top: parent.top }
            height: form.barHeight
            facts: [
                Picture { anchors.verticalCenter: parent.verticalCenter; width: 32; height: 32; source: "UI/Icon2/puzzle"; color: Style.quietText },
                Label { objectName: "m_BlockNumberText"; anchors.verticalCenter: parent.verticalCenter; fontSize: Style.small; color: Style.quietText }
            ]
            BarButton { objectName: "m_SaveButton"; icon: "UI/Icon2/device-floppy"; text: "30222" }
            BarButton { objectName: "m_PythonButton"; icon: "UI/Icon2/code"; text: "Python" }
            BarButton { objectName: "m_UnvalidBlockButton"; icon: "UI/Icon2/puzzle-off" }
            BarButton {
                objectName: "m_ShowOrHideBlockButton"
                icon: form.hidesBlocks ? "UI/Icon2/eye" : "UI/Icon2/eye-off"
                text: form.hidesBlocks ? "30232" : "30223"
            }
            BarButton {
                objectName: "m_VideoButton"
                icon: form.showsVideo ? "UI/Icon2/video-off" : "UI/Icon2/video"
                text: form.showsVideo ? "Flight.TurnVideoOff" : "Flight.TurnVideoOn"
            }
        }

        // ---- The column ----
        Widget {
            id: column
            objectName: "m_RightPanelRect"
            anchors { right: scene.right; top: scene.top; bottom: scene.bottom }
            width: form.columnWidth
            readonly property color glass: "#a6101c33"
            readonly property real cell: (width - 3 * Style.gap) / 2

            Row {
                x: Style.gap
                y: Style.gap
                spacing: 8
                GlassButton { objectName: "m_DayNightButton"; height: 88; icon: day.isOn ? "UI/Icon2/sun" : "UI/Icon2/moon" }
                GlassButton {
                    property bool connected: true
                    objectName: "m_WiFiButton"
                    height: 88
                    icon: connected ? "UI/Icon2/wifi" : "UI/Icon2/wifi-off"
                }
                BatteryGauge { background: column.glass }
            }
            component ViewButton: ButtonBase {
                id: viewButton
                property alias text: viewName.text
                property alias icon: viewIcon.source
                width: column.width - 2 * Style.gap
                height: 76
                Rectangle { anchors.fill: parent; radius: Style.radius; color: viewButton.pressed ? Style.accent : column.glass }
                Picture { id: viewIcon; x: 20; anchors.verticalCenter: parent.verticalCenter; width: source === "" ? 0 : 40; height: 40 }
                Label { id: viewName; anchors { fill: parent; leftMargin: 28 + viewIcon.width; rightMargin: 16 } bestFit: true; color: "white" }
            }
            ViewButton { id: view; objectName: "m_DefaultViewButton"; x: Style.gap; y: 120; icon: "UI/Icon2/eye" }
            Rectangle {
                x: Style.gap
                y: 212
                width: view.width
                height: readouts.height + 16
                visible: state.text !== "" && !views.active && !look.active
                radius: Style.radius
                color: column.glass
                Column {
                    id: readouts
                    x: 20
                    y: 8
                    Label { id: state; objectName: "m_FlyText"; width: view.width - 40; height: 40; bold: true; bestFit: true; color: "white" }
                    Row {
                        spacing: 24
                        Label { objectName: "m_HeightText"; fontSize: Style.small; color: "white" }
                        Label { objectName: "m_SpeedText"; fontSize: Style.small; color: "white" }
                    }
                }
            }
            Widget {
                id: views
                objectName: "m_ViewButtonsPanel"
                x: Style.gap
                y: 204
                width: view.width
                height: 4 * 84
                Column {
                    spacing: 8
                    ViewButton { objectName: "m_RoamingViewButton" }
                    ViewButton { objectName: "m_TrackingViewButton" }
                    ViewButton { objectName: "m_FPVViewButton" }
                    ViewButton { objectName: "m_TopViewButton" }
                }
            }
            Card {
                id: look
                objectName: "m_DayNightPanel"
                x: Style.gap
                y: 120
                width: view.width
                height: choices.height + 24
                takesTouches: true
                Column {
                    id: choices
                    x: 24
                    y: 12
                    ToggleGroup {
                        width: view.width - 48
                        height: 2 * Style.touch
                        RadioButton { id: day; objectName: "m_DayToggle"; width: parent.width; text: "Program.Day"; isOn: true }
                        RadioButton { objectName: "m_NightToggle"; y: Style.touch; width: parent.width; text: "Program.Night" }
                    }
                    Checkbox { objectName: "m_WireframeToggle"; width: view.width - 48; text: "Program.Grid" }
                }
            }

            StopSlider {
                anchors { bottom: controls.top; bottomMargin: Style.gap; horizontalCenter: parent.horizontalCenter }
                rim: 12
                width: view.width - 2 * rim
                height: 104
            }
            Grid {
                id: controls
                anchors { bottom: parent.bottom; bottomMargin: Style.gap; horizontalCenter: parent.horizontalCenter }
                columns: 2
                spacing: Style.gap
                component Control: GlassButton { width: column.cell; height: 112 }
                Control {
                    property bool playing: false
                    objectName: "m_RunningButton"
                    glass: Style.accent
                    icon: playing ? "UI/Icon2/player-pause" : "UI/Icon2/player-play"
                    text: playing ? "Program.Pause" : "Program.Run"
                }
                Control { objectName: "m_ResetButton"; icon: "UI/Icon2/refresh"; text: "Settings.Reset" }
                Control {
                    property bool flying: false
                    objectName: "m_TakeOffButton"
                    glass: Style.good
                    icon: flying ? "UI/Icon2/plane-arrival" : "UI/Icon2/plane-departure"
                    text: flying ? "30219" : "30218"
                }
                Control { objectName: "m_LockButton"; content: "#ff9d9d"; icon: "UI/Icon2/hand-stop"; text: "Flight.Stop" }
            }
            Widget {
                objectName: "m_TakeOffProgressPanel"
                anchors { horizontalCenter: parent.horizontalCenter; bottom: controls.top; bottomMargin: Style.gap }
                width: view.width
                height: 256
                Rectangle { anchors.fill: parent; radius: Style.radius; color: column.glass }
                ProgressRing { objectName: "m_TakeOffProgressImage"; anchors.horizontalCenter: parent.horizontalCenter; y: 20; width: 120; height: 120 }
                Label {
                    anchors { left: parent.left; right: parent.right; bottom: parent.bottom; margins: 12 }
                    height: 88
                    text: "Program.HoldForDrone"
                    alignment: Qt.AlignCenter
                    bestFit: true
                    color: "white"
                }
            }
        }

        // ---- In place of the page ----
        DamagedPanel {
            objectName: "m_DamagedPanel"
            anchors { left: parent.left; right: scene.right; rightMargin: form.columnWidth; top: parent.top; topMargin: form.barHeight; bottom: parent.bottom }
        }
        Widget {
            objectName: "m_UnvalidBlockPanel"
            anchors { left: parent.left; right: scene.right; rightMargin: form.columnWidth; top: parent.top; topMargin: form.barHeight; bottom: parent.bottom }
            takesTouches: true
            active: false
            Ground {}
            Label {
                anchors { left: parent.left; right: close.left; margins: 40 }
                y: 24
                height: Style.touch
                text: "Program.Unsupported"
                fontSize: Style.heading
                bold: true
                bestFit: true
            }
            IconButton { id: close; objectName: "m_CloseUnvalidBlockButton"; anchors { right: parent.right; rightMargin: 40 } y: 24; icon: "UI/Icon2/x" }
            Widget {
                objectName: "m_UnvalidBlockMask"
                anchors { fill: parent; margins: 40; topMargin: 136 }
                clip: true
                UnvalidBlocks { objectName: "m_UnvalidBlockImage"; anchorMin: "0,1"; anchorMax: "0,1"; sizeDelta: "1000x853" }
            }
        }
    }
}
