import QtQuick
import QtQuick3D

// A block of the town beside the track.
Node {
    readonly property var paints: ["#9fb4f5", "#ffb59e", "#ffe29a", "#a5dcc9", "#d9c2f0"]

    Model {
        source: "#Cube"
        scale: Qt.vector3d(0.02, 0.1, 0.04)
        castsShadows: false
        receivesShadows: false
        materials: PrincipledMaterial { baseColor: paints[Math.floor(Math.random() * paints.length)]; roughness: 0.6 }
    }
}
