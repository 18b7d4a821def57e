import QtQuick
import QtQuick3D
import Forms

// A gate over the whole road, where a run begins and ends.
Model {
    id: root
    property color baseColor: "white"
    castsShadows: false
    geometry: Sculpture {
        SolidBox { copies: 2; step: "17,0,0"; size: "0.6,7.6,0.6"; radius: 0.2; steps: 2; position: "-8.5,3.6,0" }
        SolidBox { size: "17.6,1.7,0.3"; radius: 0.1; steps: 1; position: "0,6.6,0" }
        SolidGroup {
            copies: 2; step: "0.8,0.8,0"
            SolidBox { copies: 10; step: "1.6,0,0"; size: "0.8,0.8,0.36"; radius: 0.02; steps: 1; position: "-7.6,6.2,0"; color: "#1b2a41" }
        }
    }
    materials: Paint { gloss: 0.5; tint: root.baseColor; glow: Qt.darker(root.baseColor, 5) }
}
