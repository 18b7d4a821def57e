import QtQuick
import QtQuick3D

// Smooth painted wood or plastic, in the colors of its Sculpture. It reckons itself how the light comes from all sides,
// and how the sky shines in the paint: a light probe would cost a phone more than all the rest.
// Its shaders are told all properties, also those of looks that are made of it. On old tablets they know no bool.
CustomMaterial {
    property real gloss: 0.3
    property color tint: "white"  // of all that is painted
    property color glow: "black"
    property vector3d room  // its size, for what stands in one and is darker in the corners

    shadingMode: CustomMaterial.Shaded
    vertexShader: "Paint.vert"
    fragmentShader: "Paint.frag"
}
