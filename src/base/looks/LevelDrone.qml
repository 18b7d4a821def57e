import QtQuick
import QtQuick3D
import Forms

// The drone of the levels. It stands on its feet where its node is, since tiles know no feet.
Node {
    id: drone
    property color emissionColor: "black"
    property bool flying: true  // its rotors turn

    Drone { y: 0.034; emissionColor: drone.emissionColor; flying: drone.flying }
}
