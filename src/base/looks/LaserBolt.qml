import QtQuick
import QtQuick3D

// A bolt of light on its way, from its tail to its head: metres ahead of where it was fired.
Node {
    id: bolt
    property real head: 0
    property real tail: 0

    Model {
        visible: bolt.head > bolt.tail
        source: "#Cylinder"
        position: Qt.vector3d(0, 0, -(bolt.head + bolt.tail) / 2)
        eulerRotation.x: 90
        scale: Qt.vector3d(0.0002, (bolt.head - bolt.tail) / 100, 0.0002)
        castsShadows: false
        receivesShadows: false
        materials: PrincipledMaterial { lighting: PrincipledMaterial.NoLighting; baseColor: "#ff3b30" }
    }
}
