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

    // Whatever isn't needed would cost a pass over the whole picture. (0.8 comes as a float, which is a little more.)
    readonly property bool isExposed: postExposure > postExposureAtRest + 0.001
    property SceneEnvironment environment: Surroundings {
        clearColor: "#bfe0ff"
        effects: light.isExposed ? [exposure] : light.bloom || light.toneMapping ? [finish] : []
    }
    Effect {
        id: finish
        property real shine: light.bloom ? 0.1 : 0
        property real contrast: light.toneMapping ? 0.35 : 0
        passes: Pass { shaders: Shader { stage: Shader.Fragment; shader: "Finish.frag" } }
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
