import QtQuick
import QtQuick3D
import Forms

// What the drone of the levels shoots: a bolt of light that flies ahead.
Node {
    component Glow: Model {
        property real strength: 1
        castsShadows: false
        receivesShadows: false
        materials: PrincipledMaterial { lighting: PrincipledMaterial.NoLighting; opacity: strength }
    }
    Glow { geometry: Sculpture { SolidBox { size: "0.035,0.035,0.28"; radius: 0.0175; steps: 4; color: "#eafff4" } } }
    Glow { strength: 0.55; geometry: Sculpture { SolidBox { size: "0.065,0.065,0.31"; radius: 0.0325; steps: 5; color: "#2fe08a" } } }
}
