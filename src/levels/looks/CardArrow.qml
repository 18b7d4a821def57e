import QtQuick
import QtQuick3D
import Forms

// The arrow on a card, as its reader sees it. Ahead and back are two arrowheads.
Node {
    id: arrow
    property string direction
    readonly property bool isDouble: direction === "Forward" || direction === "Back"

    eulerRotation.z: ({ Left: -90, Right: 90, Down: 180, Back: 180 })[direction] ?? 0

    Model {
        visible: !arrow.isDouble
        castsShadows: false
        geometry: Sculpture {
            SolidBox { size: "0.06,0.14,0.042"; position: "0,-0.055,0"; radius: 0.003; steps: 1; color: "#ffffff" }
            SolidLathe { outline: "0,-0.021 0.11,-0.021 0.11,0.021 0,0.021"; steps: 3; rotation: "0,90,90"; position: "0,0.05,0"; color: "#ffffff" }
        }
        materials: Paint { gloss: 0.2 }
    }
    Model {
        visible: arrow.isDouble
        castsShadows: false
        geometry: Sculpture {
            SolidLathe { copies: 2; step: "0,-0.12,0"; outline: "0,-0.021 0.1,-0.021 0.1,0.021 0,0.021"; steps: 3; rotation: "0,90,90"; position: "0,0.05,0"; color: "#ffffff" }
        }
        materials: Paint { gloss: 0.2 }
    }
}
