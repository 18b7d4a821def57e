import QtQuick
import QtQuick3D
import Forms

// Hoops over the three lanes in the middle, in one of four colors.
Model {
    id: root
    property color baseColor: "white"
    castsShadows: false
    geometry: Sculpture {
        SolidGroup {
            position: "0,-50.86,0"
            rotation: "-17.2,0,0"
            SolidGroup {
                copies: 9; turn: "4.3,0,0"
                SolidBox { copies: 2; step: "9.4,0,0"; size: "0.4,4.4,1"; radius: 0.12; steps: 1; position: "-4.7,53.6,0" }
                SolidBox { size: "9.8,0.4,1"; radius: 0.12; steps: 1; position: "0,55.9,0" }
                SolidBox { copies: 2; step: "9.4,0,0"; size: "0.2,0.5,3.8"; radius: 0.08; steps: 1; position: "-4.7,52.6,0"; color: "#e8eefc" }
            }
        }
    }
    materials: Paint { gloss: 0.7; tint: root.baseColor; glow: Qt.darker(root.baseColor, 6) }
}
