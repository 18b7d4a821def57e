import QtQuick
import Forms

// The sun over the islands of the levels, which are small enough for real shadows.
Sun {
    ambientColor: "#cccccc"
    color: "#fff3dc"
    brightness: 0.72
    shadowBias: 0.03
    shadowMapFar: 22
    shadowFilter: 12
}
