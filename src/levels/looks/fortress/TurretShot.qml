import QtQuick
import QtQuick3D

// What a turret shoots. The node's own scale belongs to the game.
Node {
    Shot { scale: Qt.vector3d(4.5, 4.5, 4.5) }
}
