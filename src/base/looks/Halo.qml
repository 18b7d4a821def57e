import QtQuick
import QtQuick3D
import Forms

// The shine around a light.
Model {
    id: halo
    property color glow: "black"
    property real size: 1

    visible: glow.hsvValue > 0
    castsShadows: false
    receivesShadows: false
    geometry: Sculpture { SolidBox { size: "1,1,0.001"; steps: 1 } }
    materials: CustomMaterial {
        property color glow: halo.glow
        property real size: halo.size
        shadingMode: CustomMaterial.Unshaded
        sourceBlend: CustomMaterial.One
        destinationBlend: CustomMaterial.OneMinusSrcAlpha
        vertexShader: "Halo.vert"
        fragmentShader: "Halo.frag"
    }
}
