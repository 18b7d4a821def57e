import QtQuick
import QtQuick3D
import Forms

// Gates to fly through, one a row.
Node {
    id: root
    property int rows: 0

    Loader3D {
        active: root.rows > 0
        sourceComponent: Model {
            castsShadows: false
            geometry: Sculpture {
                SolidGroup {
                    position: "0,-39.7,0"
                    rotation: Qt.vector3d(-2.15 * (root.rows - 1), 0, 0)
                    SolidGroup {
                        copies: root.rows; turn: "4.3,0,0"
                        SolidBox { copies: 2; step: "4.06,0,0"; size: "0.6,3.2,0.7"; radius: 0.1; steps: 1; position: "-2.03,41.2,0"; color: "#f3722c" }
                        SolidBox { copies: 2; step: "4.06,0,0"; size: "0.66,0.5,0.76"; radius: 0.1; steps: 1; position: "-2.03,40.9,0"; color: "#fff4e6" }
                        SolidBox { size: "4.9,0.6,0.8"; radius: 0.15; steps: 1; position: "0,43,0"; color: "#f3722c" }
                        SolidBox { copies: 3; step: "1.2,0,0"; size: "0.6,0.62,0.84"; radius: 0.1; steps: 1; position: "-1.2,43,0"; color: "#fff4e6" }
                    }
                }
            }
            materials: Paint { gloss: 0.5; glow: "#2b1003" }
        }
    }
}
