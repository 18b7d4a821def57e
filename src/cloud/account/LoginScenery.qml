import QtQuick
import Ui

// A class that watches its drone over the school: what one sees before the application has let anybody in.
Widget {
    id: scenery
    property real room: width  // on the left, that nothing covers
    Rectangle {
        anchors.fill: parent
        gradient: Gradient {
            GradientStop { position: 0; color: "#bcd7ff" }
            GradientStop { position: 0.7; color: Style.ground }
        }
    }

    DriftingCloud { y: scenery.height * 0.3; width: 260; opacity: 0.8; start: 0.62; duration: 90000 }
    DriftingCloud { y: scenery.height * 0.46; width: 170; opacity: 0.6; start: 0.97; duration: 140000 }
    DriftingCloud { y: scenery.height * 0.1; width: 320; opacity: 0.9; start: 0.2; duration: 70000 }

    Picture {
        anchors { left: parent.left; right: parent.right; bottom: parent.bottom }
        height: width * 0.3
        source: "UI/Login/Meadow"
    }

    HoveringDrone {
        x: scenery.room * 0.34 - width / 2
        y: scenery.height * 0.42 - height / 2
        scale: Math.min(1, scenery.height / 1080)
    }
}
