import QtQuick
import QtQuick3D
import Forms

// A plant in a pot, half a metre high.
Node {
    id: plant
    property color pot: "#ffffff"
    property vector3d room

    Model {
        geometry: Sculpture {
            SolidLathe { outline: "0,0 0.075,0 0.085,0.01 0.11,0.16 0.113,0.17 0.1,0.172 0.095,0.15 0,0.15"; steps: 28; color: plant.pot }
            SolidLathe { outline: "0.096,0.15 0,0.155"; steps: 20; color: "#6b4a35" }
            SolidGroup {  // leaves: flat balls that lean out
                copies: 5; turn: "0,72,0"
                SolidBox { size: "0.1,0.1,0.1"; radius: 0.05; steps: 4; scale: "1.25,0.09,2.6"; position: "0,0.25,0.15"; rotation: "-28,0,0"; color: "#3a9e66" }
                SolidTube { path: "0,0.15,0.01 0,0.2,0.03 0,0.235,0.1"; radius: 0.005; color: "#3a9e66" }
            }
            SolidGroup {
                copies: 5; turn: "0,72,0"; rotation: "0,36,0"
                SolidBox { size: "0.1,0.1,0.1"; radius: 0.05; steps: 4; scale: "1.2,0.09,2.4"; position: "0,0.36,0.1"; rotation: "-55,0,0"; color: "#4fb87b" }
                SolidTube { path: "0,0.15,0 0,0.25,0.015 0,0.3,0.05"; radius: 0.005; color: "#4fb87b" }
            }
            SolidGroup {
                copies: 3; turn: "0,120,0"; rotation: "0,20,0"
                SolidBox { size: "0.1,0.1,0.1"; radius: 0.05; steps: 4; scale: "1,0.09,2"; position: "0,0.43,0.035"; rotation: "-76,0,0"; color: "#6fd096" }
            }
        }
        materials: Paint { gloss: 0.4; room: plant.room }
    }
}
