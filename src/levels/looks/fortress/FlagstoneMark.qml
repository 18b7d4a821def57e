import QtQuick
import QtQuick3D
import Forms

// A light in a hollow of a flagstone. It pops up when it is shown.
Node {
    id: mark
    property real grown: 0
    NumberAnimation on grown { from: 0; to: 1; duration: 350; easing.type: Easing.OutBack; running: mark.visible }

    Model {
        scale: Qt.vector3d(mark.grown, mark.grown, mark.grown)
        castsShadows: false
        geometry: Sculpture {
            SolidLathe { outline: "0.026,0 0.028,0.012 0.02,0.026 0,0.032"; steps: 24; color: "#57f0ff" }
        }
        materials: Paint { gloss: 0.6; glow: Qt.rgba(0.15, 0.6, 0.75, 1) }
    }
    Model {  // a ring that spreads out
        readonly property real size: 0.6 + 1.4 * mark.grown
        y: 0.008
        scale: Qt.vector3d(size, size, size)
        castsShadows: false
        receivesShadows: false
        geometry: Sculpture { SolidLathe { outline: "0.034,0 0.034,0.003 0.029,0.003 0.029,0"; steps: 28; color: "#a5f8ff" } }
        materials: PrincipledMaterial { lighting: PrincipledMaterial.NoLighting; opacity: Math.max(0.25, 1 - mark.grown) }
    }
}
