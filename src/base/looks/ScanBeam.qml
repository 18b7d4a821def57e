import QtQuick
import QtQuick3D
import Forms

// The fan of light in which a drone reads what is ahead.
Model {
    castsShadows: false
    receivesShadows: false
    geometry: Sculpture {
        SolidGroup {
            copies: 9; turn: "0,5,0"; rotation: "0,-20,0"
            SolidTube { path: "0,0,-0.08 0,0,-0.28"; radius: 0.0025; color: "#7dffc0" }
        }
        SolidTube { path: "-0.096,0,-0.263 -0.05,0,-0.276 0,0,-0.28 0.05,0,-0.276 0.096,0,-0.263"; radius: 0.005; color: "#d8ffec" }
    }
    materials: PrincipledMaterial { lighting: PrincipledMaterial.NoLighting; opacity: 0.8 }
}
