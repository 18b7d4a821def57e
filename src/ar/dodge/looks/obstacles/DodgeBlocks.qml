import QtQuick
import QtQuick3D
import Forms

// Red and white blocks that follow the bend of the track, one a row.
Node {
    id: root
    property int rows: 0
    property real blockWidth: 2.3

    Loader3D {
        active: root.rows > 0
        sourceComponent: Model {
            castsShadows: false
            geometry: Sculpture {
                SolidGroup {
                    position: "0,-51.8,0"
                    rotation: Qt.vector3d(-2.15 * (root.rows - 1), 0, 0)
                    SolidGroup {
                        copies: root.rows; turn: "4.3,0,0"
                        SolidBox { size: Qt.vector3d(root.blockWidth, 0.8, 3.3); radius: 0.12; steps: 1; position: "0,52.05,0"; color: "#e5383b" }
                        SolidBox { size: Qt.vector3d(root.blockWidth * 0.97, 0.6, 3.2); radius: 0.1; steps: 1; position: "0,52.7,0"; color: "#fff4f0" }
                        SolidBox { size: Qt.vector3d(root.blockWidth, 0.7, 3.3); radius: 0.12; steps: 1; position: "0,53.3,0"; color: "#e5383b" }
                    }
                }
            }
            materials: Paint { gloss: 0.5; glow: "#260505" }
        }
    }
}
