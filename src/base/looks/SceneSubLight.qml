import QtQuick3D

// A weaker light from the other side, so that no side of a thing is dull.
DirectionalLight {
    property real intensity: 0.5
    brightness: 0.3 * intensity
}
