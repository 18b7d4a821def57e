import QtQuick
import QtQuick3D

// The main light of a scene under the open sky; at night it is the moon. Shadow maps don't reach far enough there: what
// flies has a GroundShadow instead.
DirectionalLight {
    property real intensity: 2
    readonly property real ambient: 0.4 * intensity

    brightness: 0.35 * intensity
    ambientColor: Qt.rgba(ambient * color.r, ambient * color.g, ambient * color.b, 1)
    Behavior on intensity { NumberAnimation { duration: 600 } }
}
