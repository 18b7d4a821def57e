import QtQuick3D
import Forms

// How a scene is drawn: with smooth edges, as smooth as the user wants them.
SceneEnvironment {
    antialiasingMode: SceneQuality.level > 0 ? SceneEnvironment.MSAA : SceneEnvironment.NoAA
    antialiasingQuality: [SceneEnvironment.Medium, SceneEnvironment.High, SceneEnvironment.VeryHigh][SceneQuality.level]
    backgroundMode: SceneEnvironment.Color
    tonemapMode: SceneEnvironment.TonemapModeLinear
}
