import QtQuick
import Ui

// A drone on its way through the clouds. Its movements are of the kind that the render thread runs by itself: they go on
// smoothly while a scene loads.
Widget {
    id: form
    takesTouches: true
    Rectangle {
        anchors.fill: parent
        gradient: Gradient {
            GradientStop { position: 0; color: "#bcd7ff" }
            GradientStop { position: 1; color: Style.ground }
        }
    }

    DriftingCloud { y: form.height * 0.14; width: 300; opacity: 0.8; start: 0.2; duration: 17000 }
    DriftingCloud { y: form.height * 0.36; width: 200; opacity: 0.6; start: 0.75; duration: 29000 }
    DriftingCloud { y: form.height * 0.66; width: 380; opacity: 0.9; start: 0.1; duration: 13000 }

    Item {
        anchors.centerIn: parent
        width: 480
        height: 360
        HoveringDrone {}
        Label {
            anchors { horizontalCenter: parent.horizontalCenter; bottom: parent.bottom }
            text: "90024"
            fontSize: Style.heading
            color: Style.quietText
        }
    }
}
