import QtQuick
import Ui

// Marks a joint of a person in the live video.
Widget {
    implicitWidth: 20
    implicitHeight: 20
    Rectangle {
        anchors.fill: parent
        radius: width / 2
        color: Style.accent
        border { color: Style.textOnAccent; width: 3 }
    }
}
