import QtQuick
import QtQuick3D
import Forms

// A board with an arrow for the drone that reads it. Its front is ahead of the tile; from behind the arrow is seen as if
// through glass, so that players know the way from every side.
Node {
    id: card
    property string direction: "Left"
    property bool scanning: false

    Model {
        geometry: Sculpture {
            SolidBox { copies: 2; step: "0.3,0,0"; size: "0.028,0.5,0.028"; position: "-0.15,0.25,0"; radius: 0.012; color: "#a5713f" }
            SolidBox { size: "0.44,0.38,0.026"; position: "0,0.38,0"; radius: 0.012; steps: 3; color: "#ffffff" }
        }
        materials: Paint { gloss: 0.3 }
    }
    Model {  // it lights up while it is read
        castsShadows: false
        geometry: Sculpture {
            SolidBox { size: "0.39,0.33,0.01"; position: "0,0.38,-0.0115"; radius: 0.004; steps: 1; color: "#7c3aed" }
            SolidBox { size: "0.39,0.33,0.01"; position: "0,0.38,0.0115"; radius: 0.004; steps: 1; color: "#b9a2ea" }
        }
        materials: Paint {
            gloss: 0.4
            glow: card.scanning ? "#3b9a5c" : "black"
            Behavior on glow { ColorAnimation { duration: 120 } }
        }
    }
    CardArrow { y: 0.38; direction: card.direction }
}
