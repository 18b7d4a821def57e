import QtQuick
import Ui

GroundBase {
    anchors.fill: parent
    Rectangle { anchors.fill: parent; color: Style.ground }
}
