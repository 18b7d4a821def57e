import QtQuick
import QtQuick3D
import Forms

// A bubble around a drone that comes too close to another one.
Model {
    id: sphere
    property color fogColor

    castsShadows: false
    receivesShadows: false
    geometry: Sculpture { SolidBox { size: "0.6,0.6,0.6"; radius: 0.3; steps: 8 } }
    materials: CustomMaterial {
        property color tint: sphere.fogColor
        shadingMode: CustomMaterial.Unshaded
        sourceBlend: CustomMaterial.One
        destinationBlend: CustomMaterial.OneMinusSrcAlpha
        vertexShader: "WarningSphere.vert"
        fragmentShader: "WarningSphere.frag"
    }
}
