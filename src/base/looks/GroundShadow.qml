import QtQuick
import QtQuick3D
import Forms

// A soft shadow straight below, on ground of height 0: it shows over which spot a drone flies, and how high. The drone's
// light falls there, too.
Model {
    id: shadow
    property color emissionColor: "black"

    castsShadows: false
    receivesShadows: false
    geometry: Sculpture { SolidBox { size: "2,0.001,2"; steps: 1 } }
    materials: CustomMaterial {
        property color glow: shadow.emissionColor
        shadingMode: CustomMaterial.Unshaded
        sourceBlend: CustomMaterial.One
        destinationBlend: CustomMaterial.OneMinusSrcAlpha
        vertexShader: "GroundShadow.vert"
        fragmentShader: "GroundShadow.frag"
    }
}
