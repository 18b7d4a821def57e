import QtQuick
import QtQuick3D
import Forms

// The sky all around a scene, at day or with stars.
Node {
    id: sky
    property bool night: false
    property SceneEnvironment environment: Surroundings { clearColor: sky.night ? "#16264f" : "#bfe0ff" }

    Model {
        castsShadows: false
        receivesShadows: false
        geometry: Sculpture { SolidBox { size: "900,900,900"; radius: 450; steps: 6 } }
        materials: CustomMaterial {
            property real darkness: sky.night ? 1 : 0
            Behavior on darkness { NumberAnimation { duration: 600 } }
            shadingMode: CustomMaterial.Unshaded
            cullMode: Material.FrontFaceCulling
            vertexShader: "Sky.vert"
            fragmentShader: "Sky.frag"
        }
    }
}
