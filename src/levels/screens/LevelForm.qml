import QtQuick
import Ui

// A bar above the editor page, and at its right the level: what is to be collected, and what runs the program.
Widget {
    id: form
    property bool settled: false  // the run is over, and its result shows
    property bool hasTooManyBlocks: false  // for all stars
    readonly property color countColor: hasTooManyBlocks ? Style.warning : Style.quietText
    readonly property real barHeight: 70

    Widget {
        objectName: "m_SafeAreaPanel"
        anchors.fill: parent

        // ---- The bar ----
        Widget {
            anchors { left: parent.left; right: parent.right; top: parent.top }
            height: form.barHeight
            takesTouches: true
            Rectangle { anchors.fill: parent; color: Style.card }
            Row {
                BarButton { objectName: "m_ReturnButton"; width: 104; icon: "UI/Icon2/arrow-left"; leadsBack: true }
                Label { objectName: "m_LevelNameText"; anchors.verticalCenter: parent.verticalCenter; fontSize: Style.heading; bold: true }
                Item { width: 40; height: 1 }
                Picture { anchors.verticalCenter: parent.verticalCenter; width: 32; height: 32; source: "UI/Icon2/puzzle"; color: form.countColor }
                Item { width: 8; height: 1 }
                Label { objectName: "m_BlocksNumberText"; anchors.verticalCenter: parent.verticalCenter; fontSize: Style.small; bold: form.hasTooManyBlocks; color: form.countColor }
                Item { width: 24; height: 1 }
                BarButton { objectName: "m_ClearButton"; icon: "UI/Icon2/trash"; text: "Levels.Clear" }
            }
            BarButton { objectName: "m_HelpButton"; anchors.right: parent.right; icon: "UI/Icon2/help"; text: "Menu.Help" }
        }

        // ---- The level ----
        Widget {
            anchors { right: parent.right; top: parent.top; topMargin: form.barHeight; bottom: parent.bottom }
            width: 1112

            component Counter: Widget {
                id: counter
                property alias name: count.objectName
                property alias icon: sign.source
                property color tint: "white"
                property bool complete: false
                active: false
                implicitWidth: 180
                implicitHeight: 76
                Rectangle { anchors.fill: parent; radius: 38; color: counter.complete ? Style.good : "#a6101c33" }
                Picture { id: sign; x: 20; anchors.verticalCenter: parent.verticalCenter; width: 44; height: 44; color: counter.complete ? "white" : counter.tint }
                Label {
                    id: count
                    anchors { left: sign.right; leftMargin: 8; right: parent.right; rightMargin: 20; verticalCenter: parent.verticalCenter }
                    alignment: Qt.AlignCenter
                    fontSize: Style.heading
                    bold: true
                    color: "white"
                }
            }
            Column {
                objectName: "m_VerticalLayoutGroup"
                anchors { right: parent.right; top: parent.top; margins: Style.space }
                spacing: Style.gap
                Counter { name: "m_DiamondNumberText"; icon: "UI/Icon2/diamond"; tint: "#7fe3ff" }
                Counter { name: "m_BackpackNumberText"; icon: "UI/Icon2/backpack"; tint: "#ffc46b" }
                Counter { name: "m_SaplingNumberText"; icon: "UI/Icon2/seedling"; tint: "#a8f08c" }
                Counter { name: "m_TreeletNumberText"; icon: "UI/Icon2/plant"; tint: "#a8f08c" }
                Counter { name: "m_BigTreeNumberText"; icon: "UI/Icon2/tree"; tint: "#a8f08c" }
                Counter { name: "m_FlorescenceNumberText"; icon: "UI/Icon2/flower"; tint: "#ffb3d9" }
                Counter { name: "m_FruiterNumberText"; icon: "UI/Icon2/apple"; tint: "#ff9d9d" }
                Counter { name: "m_BasketNumberText"; icon: "UI/Icon2/basket"; tint: "#ffc46b" }
                Counter { name: "m_PhotoNumberText"; icon: "UI/Icon2/camera" }
                Counter { name: "m_ElectroGunNumberText"; icon: "UI/Icon2/bolt"; tint: "#ffe66b" }
            }

            Row {
                anchors { horizontalCenter: parent.horizontalCenter; bottom: parent.bottom; bottomMargin: Style.space }
                visible: !form.settled
                spacing: Style.gap
                GlassButton { objectName: "m_SpeedButton"; labelName: "m_SpeedText"; width: 176; height: 112; icon: "UI/Icon2/gauge"; text: "Levels.Speed" }
                ButtonBase {
                    id: run
                    property bool running: false
                    objectName: "m_RunningButton"
                    width: 300
                    height: 112
                    scale: pressed ? 0.96 : 1
                    Behavior on scale { NumberAnimation { duration: Style.quick } }
                    Rectangle { anchors.fill: parent; radius: Style.cardRadius; color: run.running ? Style.quietText : run.pressed ? Style.accentPressed : Style.accent }
                    Picture { id: sign; x: 36; anchors.verticalCenter: parent.verticalCenter; width: 64; height: 64; source: run.running ? "UI/Icon2/drone" : "UI/Icon2/player-play" }
                    Label {
                        anchors { left: sign.right; leftMargin: 12; right: parent.right; rightMargin: 28; verticalCenter: parent.verticalCenter }
                        height: 72
                        text: run.running ? "Levels.Flying" : "Program.Run"
                        alignment: Qt.AlignCenter
                        fontSize: Style.title
                        bold: true
                        bestFit: true
                        color: "white"
                    }
                }
                GlassButton { objectName: "m_ReplayButton"; width: 176; height: 112; icon: "UI/Icon2/refresh"; text: "Levels.Replay" }
            }
        }
    }
}
