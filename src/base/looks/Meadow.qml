import QtQuick
import QtQuick3D
import Forms

// The ground of the flying field: mown grass in the middle of a meadow.
Model {
    id: meadow
    property color baseColor: "white"

    castsShadows: false
    geometry: Sculpture {
        SolidLathe { outline: "420,-0.3 60,-0.08 0,-0.08"; steps: 48; color: "#74bd6c" }
        SolidBox { size: "52,0.04,52"; position: "0,-0.03,0"; steps: 1; radius: 0.01; color: "#6bb564" }
        SolidBox { copies: 7; step: "8,0,0"; size: "4,0.04,52"; position: "-24,-0.021,0"; steps: 1; radius: 0.01; color: "#7cc672" }
    }
    materials: Paint {
        gloss: 0
        // At night the ground is black for the logic; we leave it the light of the moon.
        tint: Qt.rgba(0.25 + 0.75 * meadow.baseColor.r, 0.4 + 0.6 * meadow.baseColor.g, 0.6 + 0.4 * meadow.baseColor.b, 1)
    }
}
