import QtQuick
import QtQuick3D
import Forms

// The sun, which comes in through the windows on the left, and how the picture is taken.
Node {
    id: light
    readonly property real postExposureAtRest: 0.8
    property real postExposure: postExposureAtRest  // each step makes the picture twice as bright
    property bool bloom: false
    property bool toneMapping: false

    property SceneEnvironment environment: Surroundings {
        clearColor: "#bfe0ff"
        effects: light.postExposure > light.postExposureAtRest ? [exposure] : []
    }
    Effect {
        id: exposure
        property real brightness: Math.pow(2, light.postExposure - light.postExposureAtRest)
        passes: Pass { shaders: Shader { stage: Shader.Fragment; shader: "Exposure.frag" } }
    }
    Sun {
        eulerRotation: Qt.vector3d(-24, -62, 0)
        color: "#ffe9c4"
        brightness: 0.75
        shadowBias: 0.02
        shadowMapFar: 15
        shadowFilter: 40
    }
}
