import QtQuick
import QtQuick3D
import Forms

// Scraps of paper that fly apart and sink, each time it is shown.
Node {
    id: burst
    property real progress

    NumberAnimation on progress { from: 0; to: 1; duration: 900; easing.type: Easing.OutCubic; running: burst.visible }
    Model {
        readonly property real size: 0.2 + burst.progress
        y: -0.5 * burst.progress * burst.progress
        scale: Qt.vector3d(size, size, size)
        eulerRotation.y: 60 * burst.progress
        castsShadows: false
        receivesShadows: false
        geometry: Sculpture {
            SolidGroup {
                copies: 7; turn: "0,51,0"
                SolidBox { size: "0.09,0.05,0.006"; steps: 1; position: "0,0.1,0.75"; rotation: "30,20,0"; color: "#ff5a4f" }
                SolidBox { size: "0.07,0.07,0.006"; steps: 1; position: "0.3,0.42,0.4"; rotation: "60,50,20"; color: "#ffc94d" }
                SolidBox { size: "0.05,0.09,0.006"; steps: 1; position: "0.32,-0.35,0.45"; rotation: "-40,10,60"; color: "#4c93f2" }
                SolidBox { size: "0.06,0.06,0.006"; steps: 1; position: "0.1,0.66,0.12"; rotation: "80,0,30"; color: "#6fd3bd" }
            }
        }
        materials: PrincipledMaterial {
            lighting: PrincipledMaterial.NoLighting
            cullMode: Material.NoCulling
            opacity: Math.min(1, 3 * (1 - burst.progress))
        }
    }
}
