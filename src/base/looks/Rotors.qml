import QtQuick
import QtQuick3D
import Forms

// The rotors of a drone: blades, of which only a haze is to be seen while they spin.
Node {
    id: rotors
    property bool spinning: true

    Model {
        visible: !rotors.spinning
        geometry: Sculpture {
            SolidGroup {
                copies: 2; step: "0.168,0,0"
                SolidBox { size: "0.092,0.0014,0.011"; radius: 0.0007; steps: 1; position: "-0.084,0.0062,-0.084"; rotation: "0,35,0"; color: "#ff8a4c" }
                SolidBox { size: "0.092,0.0014,0.011"; radius: 0.0007; steps: 1; position: "-0.084,0.0062,0.084"; rotation: "0,-20,0"; color: "#2f6bf0" }
            }
        }
        materials: Paint { gloss: 0.6 }
    }
    Model {
        visible: rotors.spinning
        castsShadows: false
        receivesShadows: false
        geometry: Sculpture {
            SolidBox { copies: 2; step: "0.168,0,0"; size: "0.1,0.0002,0.1"; steps: 1; position: "-0.084,0.0062,-0.084"; color: "#ff8a4c" }
            SolidBox { copies: 2; step: "0.168,0,0"; size: "0.1,0.0002,0.1"; steps: 1; position: "-0.084,0.0062,0.084"; color: "#2f6bf0" }
        }
        materials: CustomMaterial {
            property real turn
            NumberAnimation on turn { from: 0; to: 2 * Math.PI; duration: 900; loops: Animation.Infinite; running: rotors.visible && rotors.spinning }
            shadingMode: CustomMaterial.Unshaded
            sourceBlend: CustomMaterial.One
            destinationBlend: CustomMaterial.OneMinusSrcAlpha
            vertexShader: "Rotors.vert"
            fragmentShader: "Rotors.frag"
        }
    }
}
