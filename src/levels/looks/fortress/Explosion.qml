import QtQuick
import QtQuick3D
import Forms

// A ball of fire with a ring and sparks, once each time it is shown.
Node {
    id: explosion
    property real progress

    NumberAnimation on progress { from: 0; to: 1; duration: 800; easing.type: Easing.OutCubic; running: explosion.visible }

    component Flame: Model {
        property real grown: 1
        property real strength: 1
        scale: Qt.vector3d(grown, grown, grown)
        castsShadows: false
        receivesShadows: false
        materials: PrincipledMaterial {
            lighting: PrincipledMaterial.NoLighting
            cullMode: Material.NoCulling
            opacity: Math.max(0, Math.min(1, strength))
        }
    }

    Flame {
        grown: 0.25 + 1.2 * explosion.progress
        strength: 1.6 * (1 - explosion.progress)
        geometry: Sculpture {
            SolidBox { size: "0.42,0.42,0.42"; radius: 0.21; steps: 6; color: "#ff8a1f" }
            SolidGroup {
                copies: 5; turn: "0,72,0"
                SolidBox { size: "0.2,0.2,0.2"; radius: 0.1; steps: 4; position: "0.17,0.06,0"; color: "#ff5a2b" }
                SolidBox { size: "0.15,0.15,0.15"; radius: 0.075; steps: 4; position: "0.1,0.17,0.08"; color: "#ffc23d" }
            }
        }
    }
    Flame {
        grown: 0.3 + 0.9 * explosion.progress
        strength: 2 * (0.5 - explosion.progress)
        geometry: Sculpture { SolidBox { size: "0.5,0.5,0.5"; radius: 0.25; steps: 6; color: "#fff5c8" } }
    }
    Flame {
        grown: 0.3 + 2.2 * explosion.progress
        strength: 0.9 * (1 - explosion.progress)
        geometry: Sculpture {
            SolidLathe { outline: "0.27,0 0.3,0.006 0.32,0"; steps: 48; color: "#ffe08a" }
        }
    }
    Flame {
        grown: 0.2 + 1.8 * explosion.progress
        strength: 3 * (1 - explosion.progress)
        eulerRotation.y: 40 * explosion.progress
        geometry: Sculpture {
            SolidGroup {
                copies: 8; turn: "0,45,0"
                SolidBox { size: "0.02,0.02,0.07"; radius: 0.008; steps: 1; position: "0,0.12,0.34"; rotation: "-20,0,0"; color: "#ffd24d" }
                SolidBox { size: "0.018,0.018,0.06"; radius: 0.008; steps: 1; position: "0.12,0.27,0.2"; rotation: "-50,30,0"; color: "#ff7a3d" }
            }
        }
    }
}
