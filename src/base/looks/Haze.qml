import QtQuick
import QtQuick3D
import Forms

// Mist in the distance, which lets the ground end in the sky.
Model {
    castsShadows: false
    receivesShadows: false
    geometry: Sculpture { SolidLathe { outline: "190,-1 190,34"; steps: 48 } }
    materials: CustomMaterial {
        property real height: 34
        shadingMode: CustomMaterial.Unshaded
        cullMode: Material.NoCulling
        sourceBlend: CustomMaterial.One
        destinationBlend: CustomMaterial.OneMinusSrcAlpha
        vertexShader: "Sky.vert"
        fragmentShader: "Haze.frag"
    }
}
