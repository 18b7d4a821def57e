import QtQuick
import QtQuick3D
import Forms

// Drops or grains that fall one after the other.
Node {
    id: falling
    property color color: "#4aa8f7"
    property real size: 0.03
    property real height: 0.4  // from which they fall
    property real width: 0.1
    property int count: 8
    property real speed: 1

    property real time
    NumberAnimation on time { from: 0; to: 1; duration: 700 / falling.speed; loops: Animation.Infinite; running: falling.visible }
    Repeater3D {
        model: falling.count
        Model {
            readonly property real progress: (falling.time + index / falling.count) % 1
            readonly property real angle: 2.4 * index
            readonly property real side: falling.width * Math.sqrt((index + 0.5) / falling.count)
            source: "#Sphere"
            castsShadows: false
            position: Qt.vector3d(side * Math.cos(angle), -falling.height * progress * progress, side * Math.sin(angle))
            scale: Qt.vector3d(falling.size / 100, falling.size / 70, falling.size / 100)
            materials: Paint { gloss: 0.9; tint: falling.color }
        }
    }
}
