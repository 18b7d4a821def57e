import QtQuick
import Ui

// A drone on its way through the clouds. Its movements are of the kind that the render thread runs by itself: they go on
// smoothly while a scene loads.
Widget {
    id: form
    readonly property bool moving: visible && width > 0
    takesTouches: true
    Rectangle {
        anchors.fill: parent
        gradient: Gradient {
            GradientStop { position: 0; color: "#bcd7ff" }
            GradientStop { position: 1; color: Style.ground }
        }
    }

    component Cloud: Picture {
        id: cloud
        property real start  // part of the way that lies behind it at first
        property int duration
        source: "UI/Loading/Cloud"
        height: width / 2
        SequentialAnimation on x {
            running: form.moving
            XAnimator { from: form.width * (1 - cloud.start); to: -cloud.width; duration: cloud.duration * (1 - cloud.start) }
            XAnimator { from: form.width; to: -cloud.width; duration: cloud.duration; loops: Animation.Infinite }
        }
    }
    Cloud { y: form.height * 0.14; width: 300; opacity: 0.8; start: 0.2; duration: 17000 }
    Cloud { y: form.height * 0.36; width: 200; opacity: 0.6; start: 0.75; duration: 29000 }
    Cloud { y: form.height * 0.66; width: 380; opacity: 0.9; start: 0.1; duration: 13000 }

    component Rotor: Rectangle {
        y: 48
        width: 176
        height: 16
        radius: 8
        color: "#ffd166"
        OpacityAnimator on opacity { running: form.moving; from: 0.9; to: 0.4; duration: 120; loops: Animation.Infinite }
    }
    Item {
        anchors.centerIn: parent
        width: 480
        height: 360
        Picture {
            width: 480
            height: 240
            source: "UI/Loading/Drone"
            Rotor { x: 4 }
            Rotor { x: 300 }
            SequentialAnimation on y {
                running: form.moving
                loops: Animation.Infinite
                YAnimator { from: 0; to: 28; duration: 1400; easing.type: Easing.InOutSine }
                YAnimator { from: 28; to: 0; duration: 1400; easing.type: Easing.InOutSine }
            }
        }
        Label {
            anchors { horizontalCenter: parent.horizontalCenter; bottom: parent.bottom }
            text: "90024"
            fontSize: Style.heading
            color: Style.quietText
        }
    }
}
