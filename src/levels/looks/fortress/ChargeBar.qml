import QtQuick
import QtQuick3D
import Forms

// Shows above a turret how far it has charged: full, it shoots. Its node faces the camera.
Node {
    id: bar
    property real charge: 0

    component Strip: Model {
        property color tint: "white"
        castsShadows: false
        receivesShadows: false
        materials: PrincipledMaterial { lighting: PrincipledMaterial.NoLighting; baseColor: tint }
    }
    Strip { geometry: Sculpture { SolidBox { size: "0.56,0.13,0.01"; radius: 0.005; steps: 1; color: "white" } } }
    Strip { tint: "#2b3648"; geometry: Sculpture { SolidBox { size: "0.52,0.09,0.022"; radius: 0.005; steps: 1; color: "white" } } }
    Strip {
        tint: bar.charge < 0.5 ? "#ffc23d" : bar.charge < 0.8 ? "#ff8a1f" : "#f0364a"
        x: 0.25 * (1 - bar.charge)
        scale: Qt.vector3d(Math.max(0.001, bar.charge), 1, 1)
        geometry: Sculpture { SolidBox { size: "0.5,0.07,0.032"; radius: 0.004; steps: 1; color: "white" } }
    }
}
