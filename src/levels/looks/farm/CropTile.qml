import QtQuick
import QtQuick3D
import Forms

// A bed of lettuce that waits for water.
Node {
    id: crop
    property real growth: 0
    readonly property real size: 0.55 + 0.45 * growth

    Model {
        geometry: Sculpture {
            SolidBox { copies: 2; step: "0.44,0,0"; size: "0.03,0.07,0.47"; position: "-0.22,0.035,0"; radius: 0.01; color: "#c18b55" }
            SolidBox { copies: 2; step: "0,0,0.44"; size: "0.47,0.07,0.03"; position: "0,0.035,-0.22"; radius: 0.01; color: "#c18b55" }
            SolidBox { size: "0.43,0.05,0.43"; position: "0,0.025,0"; radius: 0.01; color: "#ffffff" }
            SolidBox { copies: 3; step: "0.135,0,0"; size: "0.07,0.03,0.41"; position: "-0.135,0.05,0"; radius: 0.014; color: "#ffffff" }
        }
        materials: Paint { gloss: 0; tint: Qt.rgba(0.78 - 0.33 * crop.growth, 0.58 - 0.27 * crop.growth, 0.4 - 0.2 * crop.growth, 1) }
    }
    Repeater3D {
        model: 3
        Node {
            x: 0.135 * (index - 1); y: 0.055
            Repeater3D {
                model: 3
                Model {
                    z: 0.135 * (index - 1)
                    scale: Qt.vector3d(crop.size, crop.size, crop.size)
                    geometry: Sculpture {
                        SolidGroup { copies: 5; turn: "0,72,0"; SolidBox { size: "0.06,0.02,0.08"; radius: 0.009; position: "0,0.03,0.035"; rotation: "-38,0,0"; color: "#6cc95f" } }
                        SolidBox { size: "0.06,0.06,0.06"; radius: 0.028; steps: 3; position: "0,0.035,0"; color: "#9be07c" }
                    }
                    materials: Paint { gloss: 0.2; tint: Qt.rgba(1, 0.78 + 0.22 * crop.growth, 0.45 + 0.55 * crop.growth, 1) }
                }
            }
        }
    }
    Wish { visible: crop.growth === 0; y: 0.38; scale: Qt.vector3d(0.8, 0.8, 0.8) }
}
