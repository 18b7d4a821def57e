import QtQuick
import QtQuick3D

// A bolt of light on its way, from its tail to its head: metres ahead of where it was fired.
Model {
    property real head: 0
    property real tail: 0

    visible: head > tail
    source: "#Cylinder"
    position: Qt.vector3d(0, 0, -(head + tail) / 2)
    eulerRotation.x: 90
    scale: Qt.vector3d(0.00012, (head - tail) / 100, 0.00012)
    castsShadows: false
    receivesShadows: false
    materials: PrincipledMaterial { lighting: PrincipledMaterial.NoLighting; baseColor: "#ff3b30" }
}
