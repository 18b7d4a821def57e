import QtQuick
import QtQuick3D
import Forms

// A fan in the ground whose wind carries a drone up to the ceiling.
Node {
    id: tunnel
    property real ceiling: 1

    property real time
    NumberAnimation on time { from: 0; to: 1; duration: 2400; loops: Animation.Infinite }

    Model {
        geometry: Sculpture {
            SolidLathe { outline: "0.24,0 0.24,0.016 0.232,0.024 0.2,0.024 0.195,0.01 0,0.01"; steps: 48; color: "#5ec4e8" }
            SolidLathe { outline: "0.196,0.0105 0,0.0105"; steps: 40; color: "#2b6f94" }
        }
        materials: Paint { gloss: 0.5 }
    }
    Model {
        y: 0.016
        eulerRotation.y: -1080 * tunnel.time
        castsShadows: false
        geometry: Sculpture {
            SolidGroup { copies: 3; turn: "0,120,0"; SolidBox { size: "0.16,0.008,0.07"; radius: 0.004; steps: 1; position: "0.1,0,0"; rotation: "18,0,0"; color: "#ffffff" } }
            SolidLathe { outline: "0.035,-0.005 0.03,0.012 0,0.014"; steps: 20; color: "#ffb52e" }
        }
        materials: Paint { gloss: 0.4 }
    }
    Repeater3D {  // rings of wind that rise
        model: 6
        Model {
            readonly property real progress: (tunnel.time + index / 6) % 1
            readonly property real wide: 0.8 + 0.25 * progress
            y: tunnel.ceiling * progress
            eulerRotation.y: -540 * tunnel.time - 60 * index
            scale: Qt.vector3d(wide, 1, wide)
            castsShadows: false
            receivesShadows: false
            geometry: Sculpture {
                SolidGroup { copies: 2; turn: "0,180,0"; SolidTube { path: "0.19,0,0 0.155,0.02,0.11 0.06,0.04,0.18 -0.05,0.055,0.18 -0.13,0.07,0.13"; radius: 0.007; color: "#ffffff" } }
            }
            materials: PrincipledMaterial { lighting: PrincipledMaterial.NoLighting; opacity: 0.85 * Math.min(1, 5 * progress, 4 * (1 - progress)) }
        }
    }
}
