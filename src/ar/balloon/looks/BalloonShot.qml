import QtQuick
import QtQuick3D
import Forms

// A shot that comes from below the camera, so that it doesn't hide the balloon it is meant for, and then flies where the
// cross shows.
Node {
    id: shot
    property real nearness

    NumberAnimation on nearness { from: 1; to: 0; duration: 400; easing.type: Easing.OutQuad; running: shot.visible }
    Shot {
        y: -0.06 * shot.nearness
        readonly property real size: 0.5 - 0.42 * shot.nearness
        scale: Qt.vector3d(size, size, size)
    }
}
