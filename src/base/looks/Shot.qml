import QtQuick
import QtQuick3D
import Forms

// A ball of light with a tail, flying ahead. Games show it five to ten times as large.
Model {
    castsShadows: false
    receivesShadows: false
    geometry: Sculpture {
        SolidBox { size: "0.03,0.03,0.03"; radius: 0.015; steps: 5; color: "#fff6c9" }
        SolidLathe { rotation: "90,0,0"; outline: "0.014,0.003 0.01,0.03 0.004,0.07 0,0.1"; steps: 16; color: "#ffb02e" }
    }
    materials: PrincipledMaterial { lighting: PrincipledMaterial.NoLighting }
}
