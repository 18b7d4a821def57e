import QtQuick
import Ui

// A drone that hovers on the spot.
Item {
    id: drone
    width: 480
    height: 240

    component Rotor: Rectangle {
        y: 48
        width: 176
        height: 16
        radius: 8
        color: "#ffd166"
        OpacityAnimator on opacity { running: drone.visible; from: 0.9; to: 0.4; duration: 120; loops: Animation.Infinite }
    }
    Picture {
        width: drone.width
        height: drone.height
        source: "UI/Loading/Drone"
        Rotor { x: 4 }
        Rotor { x: 300 }
        SequentialAnimation on y {
            running: drone.visible
            loops: Animation.Infinite
            YAnimator { from: 0; to: 28; duration: 1400; easing.type: Easing.InOutSine }
            YAnimator { from: 28; to: 0; duration: 1400; easing.type: Easing.InOutSine }
        }
    }
}
