import QtQuick
import QtQuick3D
import Forms

// The sign that a flagstone and its stone door have in common, upright and 0.2 wide.
Model {
    id: rune
    property color glow: "black"
    readonly property real shine: glow.b  // lighter than the paint, which is as blue
    castsShadows: false
    geometry: Sculpture {
        SolidLathe { outline: "0.062,-0.003 0.062,0.003 0.045,0.003 0.045,-0.003"; steps: 32; rotation: "90,0,0"; color: "#3d7bff" }
        SolidLathe { outline: "0.024,-0.003 0.024,0.003 0,0.003"; steps: 24; rotation: "90,0,0"; color: "#3d7bff" }
        SolidBox { copies: 8; turn: "0,0,45"; size: "0.012,0.024,0.006"; radius: 0.003; steps: 1; position: "0,0.084,0"; color: "#3d7bff" }
    }
    materials: Paint { gloss: 0.2; glow: Qt.rgba(0.2 * rune.shine, 0.6 * rune.shine, 0.6 * rune.shine, 1) }
}
