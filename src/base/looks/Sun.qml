import QtQuick3D
import Forms

// The light that throws soft shadows. What comes from all sides instead is its ambientColor.
DirectionalLight {
    ambientColor: "white"
    castsShadow: SceneQuality.level > 0
    shadowFactor: 100
    shadowMapQuality: [Light.ShadowMapQualityMedium, Light.ShadowMapQualityHigh, Light.ShadowMapQualityVeryHigh][SceneQuality.level]
}
