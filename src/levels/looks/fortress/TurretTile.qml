import QtQuick
import QtQuick3D
import Forms

// What a turret stands on. Red marks on the ground show which way it shoots, and how far one should keep away: so many
// cells.
Node {
    id: turret
    property bool destroyed: false
    property int sight: 3

    Model {
        geometry: Sculpture {
            SolidLathe { outline: "0.22,0 0.225,0.02 0.205,0.045 0.19,0.05 0.17,0.07 0.12,0.085 0.1,0.18 0,0.18"; steps: 40; color: "white" }
            SolidBox { copies: 4; turn: "0,90,0"; size: "0.05,0.03,0.05"; radius: 0.01; steps: 1; position: "0.14,0.055,0.14"; color: "#d5dbe6" }
        }
        materials: Paint { gloss: turret.destroyed ? 0 : 0.5; tint: turret.destroyed ? "#4a4f5c" : "#7687a8" }
    }
    Repeater3D {
        model: turret.destroyed ? 0 : 2 * turret.sight
        Model {
            id: chevron
            property real shine: 0
            SequentialAnimation on shine {
                loops: Animation.Infinite
                PauseAnimation { duration: 110 * index }
                NumberAnimation { from: 0; to: 1; duration: 160 }
                NumberAnimation { from: 1; to: 0; duration: 440 }
                PauseAnimation { duration: 110 * (2 * turret.sight - index) }
            }
            position: Qt.vector3d(0, 0.006, -0.38 - 0.25 * index)
            castsShadows: false
            receivesShadows: false
            geometry: Sculpture {
                SolidBox { size: "0.026,0.005,0.12"; radius: 0.002; steps: 1; position: "-0.036,0,0"; rotation: "0,-45,0"; color: "#f0364a" }
                SolidBox { size: "0.026,0.005,0.12"; radius: 0.002; steps: 1; position: "0.036,0,0"; rotation: "0,45,0"; color: "#f0364a" }
            }
            materials: PrincipledMaterial { lighting: PrincipledMaterial.NoLighting; opacity: 0.6 + 0.4 * chevron.shine }
        }
    }
}
