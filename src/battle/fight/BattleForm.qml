import QtQuick
import Ui

PilotControls {
    scenery: [
        CrossImage {},
        Picture { objectName: "m_DamageImage"; anchors.fill: parent; color: "#b3f5333f" }
    ]
    leftColumn: [
        HitPointsGauge { width: 400 },
        Rectangle {
            width: 290
            height: 64
            radius: height / 2
            color: Style.glass
            Row {
                anchors.centerIn: parent
                spacing: 12
                component Count: Label { anchors.verticalCenter: parent.verticalCenter; bold: true; fontSize: Style.small; color: "white" }
                component Sign: Picture { anchors.verticalCenter: parent.verticalCenter; width: 32; height: 32 }
                Sign { source: "UI/Icon2/target"; color: "#8ff0b0" }
                Count { objectName: "m_KillNumberText" }
                Sign { source: "UI/Icon2/drone-off"; color: "#ff9d9d" }
                Count { objectName: "m_DeathNumberText" }
                Sign { source: "UI/Icon2/users"; color: "#b9c8e8" }
                Count { objectName: "m_AssistNumberText"; text: "-" }
            }
        },
        Column {
            spacing: 8
            Repeater {
                model: 3
                Widget {
                    property bool isOfRed: false
                    objectName: "m_BattleInfoItems" + index
                    width: 440
                    height: 52
                    active: false
                    Rectangle { anchors.fill: parent; radius: 12; color: parent.isOfRed ? "#cc9c2633" : "#cc1f4f9c" }
                    Label {
                        objectName: "m_BattleInfoText"
                        anchors { fill: parent; leftMargin: Style.gap; rightMargin: Style.gap }
                        alignment: Qt.AlignVCenter
                        fontSize: Style.small
                        bestFit: true
                        color: "white"
                    }
                }
            }
        }
    ]
    BattleBoard { anchors { left: parent.left; right: parent.right; top: parent.top; topMargin: 232 } }  // below the tips
    Widget {
        objectName: "m_HitNotice"
        anchors { horizontalCenter: parent.horizontalCenter; top: parent.top; topMargin: 328 }
        width: 640
        height: notice.height + 24
        active: false
        Rectangle { anchors.fill: parent; radius: Style.radius; color: "#d9ab1f2b" }
        Column {
            id: notice
            anchors.centerIn: parent
            width: parent.width - 2 * Style.space
            Label { objectName: "m_HitByText"; width: parent.width; height: 44; alignment: Qt.AlignCenter; bestFit: true; color: "white" }
            Label {
                objectName: "m_SecondsToRespawnText"
                width: parent.width
                height: 60
                alignment: Qt.AlignCenter
                fontSize: Style.title
                bold: true
                color: "white"
            }
        }
    }
    FireButton { side: "Left" }
    FireButton { side: "Right" }
    SpecialMotionsPanel { objectName: "m_SpecialMotionsPanel"; anchors.fill: parent; active: false }
}
