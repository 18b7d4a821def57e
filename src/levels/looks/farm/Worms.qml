import QtQuick
import QtQuick3D
import Forms

// Caterpillars that crawl around a crown.
Node {
    NumberAnimation on eulerRotation.y { from: 0; to: 360; duration: 24000; loops: Animation.Infinite }
    Repeater3D {
        model: 4
        Node {
            eulerRotation.y: 90 * index
            Worm { position: Qt.vector3d(0, 0.33 + 0.09 * (index % 2), 0.165 - 0.015 * (index % 2)) }
        }
    }
}
