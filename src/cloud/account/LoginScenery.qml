import QtQuick
import Ui

// A class that watches its drone over the school: what one sees before the application has let anybody in.
Widget {
    id: scenery
    readonly property bool moving: visible && width > 0
    property real room: width  // on the left, that nothing covers
    Rectangle {
        anchors.fill: parent
        gradient: Gradient {
            GradientStop { position: 0; color: "#bcd7ff" }
            GradientStop { position: 0.7; color: Style.ground }
        }
    }

    component Cloud: Picture {
        id: cloud
        property real start  // part of the way that lies behind it at first
        property int duration
        source: "UI/Loading/Cloud"
        height: width / 2
        SequentialAnimation on x {
            running: scenery.moving
            XAnimator { from: scenery.width * (1 - cloud.start); to: -cloud.width; duration: cloud.duration * (1 - cloud.start) }
            XAnimator { from: scenery.width; to: -cloud.width; duration: cloud.duration; loops: Animation.Infinite }
        }
    }
    Cloud { y: scenery.height * 0.3; width: 260; opacity: 0.8; start: 0.62; duration: 90000 }
    Cloud { y: scenery.height * 0.46; width: 170; opacity: 0.6; start: 0.97; duration: 140000 }
    Cloud { y: scenery.height * 0.1; width: 320; opacity: 0.9; start: 0.2; duration: 70000 }

    Picture {
        anchors { left: parent.left; right: parent.right; bottom: parent.bottom }
        height: width * 0.3
        source: "UI/Login/Meadow"
    }

    component Rotor: Rectangle {
        y: 48
        width: 176
        height: 16
        radius: 8
        color: "#ffd166"
        OpacityAnimator on opacity { running: scenery.moving; from: 0.9; to: 0.4; duration: 120; loops: Animation.Infinite }
    }
    Item {
        x: scenery.room * 0.34 - width / 2
        y: scenery.height * 0.42 - height / 2
        width: 480
        height: 240
        scale: Math.min(1, scenery.height / 1080)
        Picture {
            width: 480
            height: 240
            source: "UI/Loading/Drone"
            Rotor { x: 4 }
            Rotor { x: 300 }
            SequentialAnimation on y {
                running: scenery.moving
                loops: Animation.Infinite
                YAnimator { from: 0; to: 28; duration: 1400; easing.type: Easing.InOutSine }
                YAnimator { from: 28; to: 0; duration: 1400; easing.type: Easing.InOutSine }
            }
        }
    }
}
