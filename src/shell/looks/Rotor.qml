import QtQuick
import QtQuick3D
import Forms

// Two blades on a hub; a haze when they are fast.
Node {
    id: rotor
    property color color
    property real speed: 1

    Model {
        geometry: Sculpture {
            SolidLathe { outline: "0.0075,-0.004 0.0075,0.002 0.006,0.0045 0.003,0.0058 0,0.006"; steps: 20; color: "#eef2f8" }
            SolidGroup {
                copies: rotor.speed < 1 ? 2 : 0; turn: "0,180,0"
                SolidBox { size: "0.04,0.0014,0.011"; radius: 0.0007; position: "0.026,0,0"; rotation: "-14,0,0"; steps: 1; color: rotor.color }
            }
        }
        materials: Paint { gloss: 0.6 }
    }
    Model {
        visible: rotor.speed > 0
        castsShadows: false
        geometry: Sculpture { SolidBox { size: "0.1,0.0002,0.1"; steps: 1 } }
        materials: CustomMaterial {
            property color tint: rotor.color
            property real radius: 0.0495
            shadingMode: CustomMaterial.Unshaded
            sourceBlend: CustomMaterial.One
            destinationBlend: CustomMaterial.OneMinusSrcAlpha
            cullMode: CustomMaterial.NoCulling
            vertexShader: "RotorBlur.vert"
            fragmentShader: "RotorBlur.frag"
        }
    }
}
