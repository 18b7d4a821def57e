import QtQuick
import Ui

// Turns while something is under way.
Picture {
    implicitWidth: 72
    implicitHeight: 72
    source: "UI/Icon2/loader-2"
    color: Style.accent
    RotationAnimation on rotation {
        running: visible
        from: 0
        to: 360
        duration: 900
        loops: Animation.Infinite
    }
}
