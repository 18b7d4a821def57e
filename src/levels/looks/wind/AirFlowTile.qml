import QtQuick
import QtQuick3D
import Forms

// A wind that blows ahead from this cell over the next into the one behind.
Node {
    id: flow
    readonly property real start: 0.2
    readonly property real length: 1.15

    property real time
    NumberAnimation on time { from: 0; to: 1; duration: 2000; loops: Animation.Infinite }

    // Seen only in the middle of its way.
    component Drifting: Node {
        property real phase: 0
        readonly property real progress: (flow.time + phase) % 1
        readonly property real strength: Math.min(1, 5 * progress, 5 * (1 - progress))
        z: flow.start - flow.length * progress
    }
    Model {
        position: Qt.vector3d(0, 0.012, -0.25)
        castsShadows: false
        receivesShadows: false
        geometry: Sculpture { SolidBox { size: "0.42,0.008,0.94"; radius: 0.003; steps: 1; color: "#ffffff" } }
        materials: PrincipledMaterial { lighting: PrincipledMaterial.NoLighting; baseColor: "#2fa4dd"; opacity: 0.55 }
    }
    Repeater3D {  // arrowheads over the ground
        model: 4
        Drifting {
            id: arrow
            phase: index / 4
            Model {
                y: 0.03
                castsShadows: false
                receivesShadows: false
                geometry: Sculpture {
                    SolidBox { size: "0.2,0.012,0.05"; radius: 0.005; steps: 1; position: "-0.062,0,0"; rotation: "0,38,0"; color: "#ffffff" }
                    SolidBox { size: "0.2,0.012,0.05"; radius: 0.005; steps: 1; position: "0.062,0,0"; rotation: "0,-38,0"; color: "#ffffff" }
                }
                materials: PrincipledMaterial { lighting: PrincipledMaterial.NoLighting; opacity: 0.95 * arrow.strength }
            }
        }
    }
    Repeater3D {  // wisps in the air
        model: 5
        Drifting {
            id: wisp
            phase: index / 5 + 0.1
            Model {
                position: Qt.vector3d(0.17 * Math.sin(2.3 * index + 1), 0.14 + 0.06 * (index % 3), 0)
                castsShadows: false
                receivesShadows: false
                geometry: Sculpture { SolidTube { path: "0,0,0.14 0.015,0.012,0.05 -0.01,0,-0.05 0,0.008,-0.14"; radius: 0.006; color: "#ffffff" } }
                materials: PrincipledMaterial { lighting: PrincipledMaterial.NoLighting; opacity: 0.75 * wisp.strength }
            }
        }
    }
}
