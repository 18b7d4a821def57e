import QtQuick
import QtQuick3D
import Forms

// The drum: a road with five lanes, and meadows beside it.
Model {
    castsShadows: false
    geometry: Sculpture {
        SolidLathe { rotation: "0,0,90"; outline: "49.6,-8.4 51.6,-8.2 51.6,-7.7 51.5,-7.6 51.5,7.6 51.6,7.7 51.6,8.2 49.6,8.4"; steps: 180; color: "#33416b" }
        SolidLathe { rotation: "0,0,90"; outline: "51.62,-8.15 51.62,-7.75"; steps: 180; color: "#ffc83d" }
        SolidLathe { rotation: "0,0,90"; outline: "51.62,7.75 51.62,8.15"; steps: 180; color: "#ffc83d" }
        SolidLathe { rotation: "0,0,90"; outline: "50.2,-15 50.4,-14.6 50.4,-8.3"; steps: 120; color: "#63c77a" }
        SolidLathe { rotation: "0,0,90"; outline: "50.4,8.3 50.4,14.6 50.2,15"; steps: 120; color: "#63c77a" }
        SolidGroup {
            copies: 90; turn: "4,0,0"
            SolidBox { copies: 4; step: "3,0,0"; size: "0.14,0.06,1.9"; radius: 0.02; steps: 1; position: "-4.5,51.52,0"; color: "#dfe8ff" }
        }
    }
    materials: Paint { gloss: 0.2 }
}
