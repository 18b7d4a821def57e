import QtQuick
import QtQuick3D
import Forms

// The light that throws soft shadows. What comes from all sides instead is its ambientColor.
DirectionalLight {
    id: sun
    ambientColor: "white"
    castsShadow: SceneQuality.level > 0
    shadowFactor: 100
    shadowMapQuality: [Light.ShadowMapQualityMedium, Light.ShadowMapQualityHigh, Light.ShadowMapQualityVeryHigh][SceneQuality.level]

    // Softens shadows since Qt 6.8. By default everything throws four of them, metres apart.
    Component.onCompleted: if ("pcfFactor" in sun) sun.pcfFactor = sun.shadowFilter / 2000
}
