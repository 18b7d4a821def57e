import QtQuick
import QtQuick3D
import Forms

// A pin for those who make maps, over tiles that players don't see.
Model {
    id: mark
    property color tint: "#c02672"

    geometry: Sculpture { SolidLathe { outline: "0,0 0.015,0.02 0.015,0.3 0.06,0.36 0.06,0.42 0,0.46"; steps: 16 } }
    materials: Paint { tint: mark.tint }
}
