import QtQuick
import QtQuick3D
import Forms

// A black bomb with red spikes and a burning fuse: keep away.
Node {
    id: bomb
    Model {
        castsShadows: false
        geometry: Sculpture {
            SolidBox { size: "0.34,0.34,0.34"; radius: 0.17; steps: 4; color: "#272c3d" }
            SolidGroup {
                copies: 4; turn: "0,90,0"
                SolidLathe { position: "0.15,0,0"; rotation: "0,0,-90"; outline: "0.05,0 0,0.1"; steps: 8; color: "#ff3b3b" }
                SolidLathe { position: "0.106,0.106,0"; rotation: "0,0,-45"; outline: "0.05,0 0,0.1"; steps: 8; color: "#ff3b3b" }
                SolidLathe { position: "0.106,-0.106,0"; rotation: "0,0,-135"; outline: "0.05,0 0,0.1"; steps: 8; color: "#ff3b3b" }
            }
            SolidTube { path: "0,0.15,0 0.01,0.22,0 0.05,0.26,0"; radius: 0.014; color: "#d9b98a" }
        }
        materials: Paint { gloss: 0.8; glow: "#330606" }
    }
    Model {
        source: "#Sphere"
        position: Qt.vector3d(0.05, 0.27, 0)
        castsShadows: false
        materials: PrincipledMaterial { lighting: PrincipledMaterial.NoLighting; baseColor: "#ffb02e" }
        SequentialAnimation on scale {
            running: bomb.visible
            loops: Animation.Infinite
            Vector3dAnimation { from: Qt.vector3d(0.0004, 0.0004, 0.0004); to: Qt.vector3d(0.0009, 0.0009, 0.0009); duration: 160 }
            Vector3dAnimation { to: Qt.vector3d(0.0004, 0.0004, 0.0004); duration: 160 }
        }
    }
}
