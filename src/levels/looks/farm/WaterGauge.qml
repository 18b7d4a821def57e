import QtQuick
import QtQuick3D
import Forms

// A glass that fills: how much water somebody has got.
Node {
    id: gauge
    property real progress: 0

    scale: Qt.vector3d(1.3, 1.3, 1.3)
    Model {
        geometry: Sculpture { SolidLathe { outline: "0,0 0.03,0 0.03,0.2 0,0.2"; steps: 20; color: "#2f8ff0" } }
        scale: Qt.vector3d(1, Math.max(0.01, gauge.progress), 1)
        castsShadows: false
        materials: Paint { gloss: 0.9 }
    }
    Model {
        geometry: Sculpture { SolidLathe { outline: "0.02,-0.012 0.042,-0.012 0.042,0.21 0.035,0.21"; steps: 20; color: "#ffffff" } }
        castsShadows: false
        materials: PrincipledMaterial { lighting: PrincipledMaterial.NoLighting; opacity: 0.6 }
    }
}
