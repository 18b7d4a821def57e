import QtQuick
import Ui

// A drone that hovers on the spot.
Item {
    id: drone
    width: 480
    height: width / 2
    readonly property real unit: width / 480

    component Rotor: Rectangle {
        y: 48 * drone.unit
        width: 176 * drone.unit
        height: 16 * drone.unit
        radius: height / 2
        color: "#ffd166"
        OpacityAnimator on opacity { running: drone.visible; from: 0.9; to: 0.4; duration: 120; loops: Animation.Infinite }
    }
    Picture {
        width: drone.width
        height: drone.height
        source: "UI/Loading/Drone"
        Rotor { x: 4 * drone.unit }
        Rotor { x: 300 * drone.unit }
        SequentialAnimation on y {
            running: drone.visible
            loops: Animation.Infinite
            YAnimator { from: 0; to: 28 * drone.unit; duration: 1400; easing.type: Easing.InOutSine }
            YAnimator { from: 28 * drone.unit; to: 0; duration: 1400; easing.type: Easing.InOutSine }
        }
    }
}
