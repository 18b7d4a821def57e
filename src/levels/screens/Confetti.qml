import QtQuick
import Ui

// Paper that bursts out of one point and flutters down, once, when the last star has come.
Item {
    id: burst
    property bool fires: false
    Repeater {
        model: burst.fires && Style.quick > 0 ? 72 : 0
        Rectangle {
            id: paper
            readonly property real luck: Math.random()
            readonly property real force: Math.random()
            readonly property int rise: 450 + 250 * force
            readonly property int fall: 1500 + 900 * luck
            width: 14 + 8 * force
            height: 10 + 16 * luck
            radius: 3
            opacity: 0
            color: ["#ffc930", "#ff6a4d", "#34c38f", "#5a99ff", "#c56bff"][index % 5]
            SequentialAnimation {
                running: true
                PauseAnimation { duration: 600 }
                ParallelAnimation {
                    NumberAnimation { target: paper; property: "x"; to: 1700 * (paper.luck - 0.3); duration: paper.rise + paper.fall; easing.type: Easing.OutCubic }
                    NumberAnimation { target: paper; property: "rotation"; to: 900 * (paper.luck - 0.5); duration: paper.rise + paper.fall }
                    NumberAnimation { target: paper; property: "opacity"; from: 1; to: 0; duration: paper.rise + paper.fall; easing.type: Easing.InExpo }
                    SequentialAnimation {
                        NumberAnimation { target: paper; property: "y"; to: -60 - 200 * paper.force; duration: paper.rise; easing.type: Easing.OutQuad }
                        NumberAnimation { target: paper; property: "y"; to: 700; duration: paper.fall; easing.type: Easing.InQuad }
                    }
                }
            }
        }
    }
}
