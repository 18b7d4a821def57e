import QtQuick
import QtQuick3D
import Forms

// The light in which a drone reads a card that stands before it.
Model {
    castsShadows: false
    receivesShadows: false
    geometry: Sculpture {
        SolidTube { path: "-0.2,0.21,-0.03 0.2,0.21,-0.03"; radius: 0.006; color: "#7dffc0" }
        SolidTube { path: "-0.2,0.55,-0.03 0.2,0.55,-0.03"; radius: 0.006; color: "#7dffc0" }
        SolidTube { path: "-0.2,0.21,-0.03 -0.2,0.55,-0.03"; radius: 0.006; color: "#7dffc0" }
        SolidTube { path: "0.2,0.21,-0.03 0.2,0.55,-0.03"; radius: 0.006; color: "#7dffc0" }
    }
    materials: PrincipledMaterial { lighting: PrincipledMaterial.NoLighting }
}
