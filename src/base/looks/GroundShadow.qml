import QtQuick
import QtQuick3D
import Forms

// A soft shadow straight below, on ground of height 0: it shows over which spot a drone flies, and how high.
Model {
    castsShadows: false
    receivesShadows: false
    geometry: Sculpture { SolidBox { size: "2,0.001,2"; steps: 1 } }
    materials: CustomMaterial {
        shadingMode: CustomMaterial.Unshaded
        sourceBlend: CustomMaterial.One
        destinationBlend: CustomMaterial.OneMinusSrcAlpha
        vertexShader: "GroundShadow.vert"
        fragmentShader: "GroundShadow.frag"
    }
}
