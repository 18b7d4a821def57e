import QtQuick
import QtQuick3D
import Forms

// Foam and shallow water around a tile. Where tiles lie side by side, only that of the coast is seen.
Model {
    property real height: 0  // of the tile

    y: -0.27 - height
    castsShadows: false
    receivesShadows: false
    geometry: Sculpture {
        SolidLathe { outline: "0.66,0 0,0"; steps: 32; color: "#8fe6ea" }
        SolidLathe { outline: "0.41,0.008 0,0.008"; steps: 28; color: "#f4feff" }
    }
    materials: PrincipledMaterial { lighting: PrincipledMaterial.NoLighting }
}
