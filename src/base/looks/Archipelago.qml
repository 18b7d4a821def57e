import QtQuick
import QtQuick3D
import Forms

// What players see on the horizon around their island: other islands, sails and clouds. None is nearer than the eye can
// get.
Model {
    castsShadows: false
    receivesShadows: false
    geometry: Sculpture {
        SolidGroup {  // green hills with a beach
            copies: 3; turn: "0,117,0"
            SolidLathe { outline: "9,-0.1 8,0.25 0,0.3"; steps: 28; position: "-14,0,-48"; scale: "1.3,1,0.8"; color: "#f5dfae" }
            SolidBox { size: "1,1,1"; radius: 0.5; steps: 6; scale: "17,8,10"; position: "-15,0,-48"; color: "#79c97b" }
            SolidBox { size: "1,1,1"; radius: 0.5; steps: 6; scale: "10,5,8"; position: "-7,0,-47"; color: "#8ad487" }
            Tree { copies: 3; step: "1.8,-0.5,0.5"; position: "-9,2,-45"; scale: "0.6,0.6,0.6" }
        }
        SolidGroup {  // a lighthouse on its rock
            position: "30,0,-30"
            SolidBox { size: "1,1,1"; radius: 0.36; steps: 2; scale: "6,2.4,5"; position: "0,0,0"; rotation: "0,20,0"; color: "#b4bccb" }
            SolidLathe { outline: "0.9,0.8 0.8,2.3"; steps: 24; color: "#ffffff" }
            SolidLathe { outline: "0.8,2.3 0.7,3.8"; steps: 24; color: "#ef6a54" }
            SolidLathe { outline: "0.7,3.8 0.6,5.3"; steps: 24; color: "#ffffff" }
            SolidLathe { outline: "0.9,5.2 0.9,5.4 0.5,5.4 0.5,6.1"; steps: 24; color: "#ffd24d" }
            SolidLathe { outline: "0.8,6.1 0,6.9"; steps: 24; color: "#ef6a54" }
        }
        SolidGroup {  // sailing boats
            copies: 4; turn: "0,83,0"
            SolidGroup {
                position: "9,0,-27"; rotation: "0,35,0"
                SolidBox { size: "1.8,0.35,0.6"; radius: 0.16; steps: 3; position: "0,0.15,0"; color: "#ef6a54" }
                SolidBox { size: "0.05,2.2,0.05"; radius: 0.02; steps: 1; position: "0,1.3,0"; color: "#a5713f" }
                SolidLathe { outline: "0.8,0 0,1.7"; steps: 3; scale: "1,1,0.06"; position: "0.35,0.5,0"; color: "#ffffff" }
            }
        }
        SolidGroup {  // clouds
            copies: 7; turn: "0,53,0"
            SolidBox { size: "1,1,1"; radius: 0.5; steps: 5; scale: "17,3.4,7"; position: "0,9.5,-95"; color: "#ffffff" }
            SolidBox { size: "1,1,1"; radius: 0.5; steps: 5; scale: "8,5,6"; position: "2.5,11,-95"; color: "#ffffff" }
            SolidBox { size: "1,1,1"; radius: 0.5; steps: 5; scale: "6,3.4,5"; position: "-4,10,-94"; color: "#ffffff" }
        }
    }
    materials: Paint { gloss: 0 }
}
