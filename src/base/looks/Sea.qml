import QtQuick
import QtQuick3D
import Forms

// A calm sea all around, shallow where the island is.
Model {
    castsShadows: false
    receivesShadows: false
    geometry: Sculpture { SolidLathe { outline: "400,0 0,0"; steps: 48 } }
    materials: CustomMaterial {
        property real time
        NumberAnimation on time { from: 0; to: 200 * Math.PI; duration: 600000; loops: Animation.Infinite }
        shadingMode: CustomMaterial.Unshaded
        vertexShader: "Sea.vert"
        fragmentShader: "Sea.frag"
    }
}
