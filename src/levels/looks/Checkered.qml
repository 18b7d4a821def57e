import QtQuick
import QtQuick3D
import Forms

// Paint for the ground: every other tile is a little darker, so that steps can be counted.
Paint {
    property Node tile

    gloss: 0
    tint: tile && Math.round(2 * tile.x + 2 * tile.z) % 2 !== 0 ? "#e9f0ea" : "white"
}
