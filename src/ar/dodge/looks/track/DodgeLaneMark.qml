import QtQuick
import QtQuick3D

// A light on the track below a thing, so that everybody sees on which lane it comes.
Node {
    Model {
        source: "#Cylinder"
        scale: Qt.vector3d(0.028, 0.01, 0.028)
        castsShadows: false
        receivesShadows: false
        materials: PrincipledMaterial { lighting: PrincipledMaterial.NoLighting; baseColor: "#8fd3ff"; alphaMode: PrincipledMaterial.Blend; opacity: 0.45 }
    }
}
