import QtQuick
import Ui

// What the drone can do by itself, and its laser, one button each.
Widget {
    sizeDelta: "1000x400"
    takesTouches: true
    Rectangle { anchors.fill: parent; radius: Style.radius; color: "#e6101c33" }
    Grid {
        anchors.centerIn: parent
        columns: 5
        spacing: Style.gap
        component Motion: GlassButton { width: 176; glass: "#40ffffff" }
        Motion { objectName: "VCirBtn"; icon: "UI/Icon2/orbit-vertical"; text: "50002" }
        Motion { objectName: "BounceBtn"; icon: "UI/Icon2/arrow-bounce"; text: "50003" }
        Motion { objectName: "CircleBtn"; icon: "UI/Icon2/orbit"; text: "50005" }
        Motion { objectName: "RotateBtn"; icon: "UI/Icon2/rotate-360"; text: "50006" }
        Motion { objectName: "CurveFilghtBtn"; icon: "UI/Icon2/oval"; text: "50008" }
        Motion { objectName: "FilpBtn"; icon: "UI/Icon2/rotate-3d"; text: "50009" }
        Motion { objectName: "MoveUBtn"; icon: "UI/Icon2/arrow-up"; text: "Controller.Up" }
        Motion { objectName: "MoveDBtn"; icon: "UI/Icon2/arrow-down"; text: "Controller.Down" }
        Motion { objectName: "MoveRBtn"; icon: "UI/Icon2/rotate-clockwise"; text: "Controller.TurnRight" }
        Motion { objectName: "AimBtn"; icon: "UI/Icon2/focus-centered"; text: "SingleFlight.Aim" }
        Motion { objectName: "MoveFBtn"; icon: "UI/Icon2/bolt"; text: "10 Hz" }
        Motion { objectName: "MoveLBtn"; icon: "UI/Icon2/bolt"; text: "3 Hz × 5" }
        Motion { objectName: "MoveBBtn"; icon: "UI/Icon2/player-stop"; text: "SingleFlight.StopLaser" }
        Motion { objectName: "BackBtn"; icon: "UI/Icon2/x"; text: "Flight.Back" }
    }
}
