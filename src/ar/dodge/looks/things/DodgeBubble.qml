import QtQuick
import QtQuick3D

// A ball of thin light around the drone: its shield, or what heals it.
Node {
    id: root
    property color baseColor: "white"
    Model {
        source: "#Sphere"
        scale: Qt.vector3d(0.013, 0.011, 0.013)
        castsShadows: false
        receivesShadows: false
        materials: PrincipledMaterial { baseColor: root.baseColor; alphaMode: PrincipledMaterial.Blend; opacity: 0.28; roughness: 0.1; emissiveFactor: Qt.vector3d(0.1, 0.2, 0.3) }
        SequentialAnimation on opacity {
            running: root.visible
            loops: Animation.Infinite
            NumberAnimation { from: 1; to: 0.6; duration: 500 }
            NumberAnimation { from: 0.6; to: 1; duration: 500 }
        }
    }
}
