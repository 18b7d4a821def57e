import QtQuick
import QtQuick3D
import Forms

// The drone of the levels. It stands on its feet where its node is, since tiles know no feet.
Node {
    id: drone
    property color emissionColor: "black"
    property bool flying: true  // its rotors turn
    property real fallen: 0     // metres, after it has been hit
    property vector2d lean      // degrees, to its right and ahead

    Drone {
        readonly property real tumbled: Math.min(1, 12 * drone.fallen)
        y: 0.034 - drone.fallen
        eulerRotation: Qt.vector3d(14 * tumbled - drone.lean.y, 200 * tumbled, 9 * tumbled - drone.lean.x)
        visible: drone.visible
        emissionColor: drone.emissionColor
        flying: drone.flying && drone.fallen <= 0
    }
}
