import QtQuick
import QtQuick3D
import Forms

// A wall of purple honeycombs, as deep as its rows.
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
                        SolidLathe { copies: 3; step: "1.2,0,0"; position: "-1.2,40.2,0"; rotation: "90,0,0"; outline: "0,-1.2 0.6,-1.2 0.66,-1.1 0.66,1.1 0.6,1.2 0,1.2"; steps: 6; color: "#8338ec" }
                        SolidLathe { copies: 2; step: "1.2,0,0"; position: "-0.6,41.2,0"; rotation: "90,0,0"; outline: "0,-1.2 0.6,-1.2 0.66,-1.1 0.66,1.1 0.6,1.2 0,1.2"; steps: 6; color: "#a66bff" }
                        SolidLathe { copies: 3; step: "1.2,0,0"; position: "-1.2,40.2,0"; rotation: "-90,0,0"; outline: "0.34,1.21 0.3,1.26 0,1.26"; steps: 6; color: "#ffe066" }
                        SolidLathe { copies: 2; step: "1.2,0,0"; position: "-0.6,41.2,0"; rotation: "-90,0,0"; outline: "0.34,1.21 0.3,1.26 0,1.26"; steps: 6; color: "#ffe066" }
                    }
                }
            }
            materials: Paint { gloss: 0.6; glow: "#180733" }
        }
    }
}
