import QtQuick
import QtQuick3D
import Forms

// A cube with a lock: the light of its color is the key.
Node {
    id: cube
    property color color: "red"  // of the light, which would look harsh on so large a thing
    readonly property color paint: Qt.rgba(0.18 + 0.78 * color.r, 0.16 + 0.66 * color.g, 0.17 + 0.73 * color.b, 1)
    property real shine: 0
    SequentialAnimation on shine {
        loops: Animation.Infinite
        NumberAnimation { from: 0; to: 1; duration: 900; easing.type: Easing.InOutSine }
        NumberAnimation { from: 1; to: 0; duration: 900; easing.type: Easing.InOutSine }
    }

    Model {
        geometry: Sculpture { SolidBox { size: "0.38,0.38,0.38"; position: "0,0.2,0"; radius: 0.04; steps: 4; color: "white" } }
        materials: Paint {
            gloss: 0.5
            tint: cube.paint
            glow: Qt.rgba(0.25 * cube.shine * cube.color.r, 0.25 * cube.shine * cube.color.g, 0.25 * cube.shine * cube.color.b, 1)
        }
    }
    Model {  // keyholes, and a lamp on top
        geometry: Sculpture {
            SolidGroup {
                copies: 4; turn: "0,90,0"
                SolidLathe { outline: "0.1,0 0.1,0.008 0,0.008"; steps: 32; rotation: "90,0,0"; position: "0,0.2,0.188"; color: "#ffffff" }
                SolidLathe { outline: "0.032,0 0.032,0.004 0,0.004"; steps: 20; rotation: "90,0,0"; position: "0,0.222,0.196"; color: "#2b3648" }
                SolidBox { size: "0.028,0.07,0.006"; radius: 0.003; steps: 1; position: "0,0.178,0.197"; color: "#2b3648" }
            }
            SolidLathe { outline: "0.11,0.388 0.11,0.396 0,0.396"; steps: 36; color: "#ffffff" }
        }
        materials: Paint { gloss: 0.3 }
    }
    Model {
        castsShadows: false
        geometry: Sculpture { SolidLathe { outline: "0.07,0.394 0.066,0.42 0.045,0.444 0,0.455"; steps: 28; color: "white" } }
        materials: Paint {
            readonly property real strength: 0.4 + 0.5 * cube.shine
            gloss: 0.6
            tint: cube.paint
            glow: Qt.rgba(strength * cube.color.r, strength * cube.color.g, strength * cube.color.b, 1)
        }
    }
}
