import QtQuick
import QtQuick3D
import Forms

// A line for every metre on the ground, a strong one for every fifth.
Model {
    id: grid
    property color baseColor

    castsShadows: false
    receivesShadows: false
    geometry: Sculpture { SolidBox { size: "100,0.001,100"; steps: 1 } }
    materials: CustomMaterial {
        property color lines: grid.baseColor
        shadingMode: CustomMaterial.Unshaded
        sourceBlend: CustomMaterial.One
        destinationBlend: CustomMaterial.OneMinusSrcAlpha
        vertexShader: "GroundGrid.vert"
        fragmentShader: "GroundGrid.frag"
    }
}
