import QtQuick
import QtQuick3D
import Forms

// A teleport point in the colour that it obeys. Rings rise from the one where the way starts, and sink onto its end.
Node {
    id: point
    property color color: "#dfe9ff"
    property bool isEnd: false

    property real time
    NumberAnimation on time { from: 0; to: 1; duration: 2200; loops: Animation.Infinite }

    Model {
        geometry: Sculpture {
            SolidLathe { outline: "0.24,0 0.24,0.014 0.23,0.022 0,0.022"; steps: 48; color: "#33415f" }
        }
        materials: Paint { gloss: 0.6 }
    }
    Model {
        castsShadows: false
        geometry: Sculpture {
            SolidLathe { outline: "0.215,0.0222 0.215,0.028 0.175,0.028 0.175,0.0222"; steps: 48; color: "#ffffff" }
            SolidLathe { outline: "0.1,0.0222 0.1,0.028 0,0.028"; steps: 36; color: "#ffffff" }
        }
        materials: PrincipledMaterial { lighting: PrincipledMaterial.NoLighting; baseColor: point.color }
    }
    Repeater3D {
        model: 3
        Model {
            readonly property real progress: (point.time + index / 3) % 1
            readonly property real wide: 1 - 0.35 * progress
            y: 0.04 + 0.45 * (point.isEnd ? 1 - progress : progress)
            scale: point.isEnd ? Qt.vector3d(1.35 - wide + 0.3, 1, 1.35 - wide + 0.3) : Qt.vector3d(wide, 1, wide)
            castsShadows: false
            receivesShadows: false
            geometry: Sculpture { SolidLathe { outline: "0.2,0 0.212,0.01 0.2,0.02 0.188,0.01 0.2,0"; steps: 40; color: "#ffffff" } }
            materials: PrincipledMaterial {
                lighting: PrincipledMaterial.NoLighting
                baseColor: point.color
                opacity: 0.8 * Math.min(1, 5 * progress, 3 * (1 - progress))
            }
        }
    }
}
