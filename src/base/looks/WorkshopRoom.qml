import QtQuick
import QtQuick3D
import Forms

// A bright room to build drones in. The viewer stands at +z; the opening for the door is in the wall at -z, the windows
// are on the left and the lab table on the right.
Node {
    id: room
    readonly property vector3d size: Qt.vector3d(5.4, 3.2, 6.8)

    Model {  // floor, walls and ceiling
        geometry: Sculpture {
            SolidBox { position: "0,-0.05,0"; size: "5.6,0.04,7.2"; color: "#b98e5c" }
            SolidBox { copies: 18; step: "0.3,0,0"; position: "-2.55,-0.02,0"; size: "0.297,0.04,7"; radius: 0.004; color: "#ecc998" }
            // Left, right and above of the door
            SolidBox { copies: 2; step: "3.95,0,0"; size: "1.45,3.2,0.2"; position: "-1.975,1.6,-3.5"; color: "#fff4e0" }
            SolidBox { size: "2.51,0.8,0.2"; position: "0,2.8,-3.5"; color: "#fff4e0" }
            SolidBox { copies: 2; step: "2.6,0,0"; size: "0.1,2.5,0.26"; position: "-1.3,1.25,-3.48"; radius: 0.02; color: "#ffffff" }
            SolidBox { size: "2.7,0.1,0.26"; position: "0,2.45,-3.48"; radius: 0.02; color: "#ffffff" }
            // Below, above and between the windows
            SolidBox { size: "0.2,1,7"; position: "-2.8,0.5,0"; color: "#b9dff5" }
            SolidBox { size: "0.2,0.7,7"; position: "-2.8,2.85,0"; color: "#b9dff5" }
            SolidBox { copies: 4; step: "0,0,2.1"; size: "0.2,1.6,0.5"; position: "-2.8,1.75,-2.95"; color: "#b9dff5" }
            SolidBox { size: "0.2,1.6,0.4"; position: "-2.8,1.75,-3.3"; color: "#b9dff5" }
            SolidGroup {
                copies: 3; step: "0,0,2.1"
                SolidBox { copies: 2; step: "0,1.5,0"; size: "0.12,0.06,1.62"; position: "-2.74,1,-1.9"; radius: 0.02; color: "#ffffff" }
                SolidBox { copies: 3; step: "0,0,0.78"; size: "0.1,1.5,0.06"; position: "-2.74,1.75,-2.68"; radius: 0.02; color: "#ffffff" }
                SolidBox { size: "0.06,0.05,1.6"; position: "-2.74,1.75,-1.9"; radius: 0.02; color: "#ffffff" }
                SolidBox { size: "0.3,0.04,1.7"; position: "-2.62,0.98,-1.9"; radius: 0.02; color: "#ffffff" }
            }
            // The other walls
            SolidBox { size: "0.2,3.2,7"; position: "2.8,1.6,0"; color: "#b9dff5" }
            SolidBox { size: "5.6,3.2,0.2"; position: "0,1.6,3.5"; color: "#fff4e0" }
            SolidBox { size: "5.8,0.2,7.2"; position: "0,3.3,0"; color: "#ffffff" }
            SolidBox { copies: 4; step: "0,0,1.5"; size: "5.6,0.16,0.14"; position: "0,3.14,-2.6"; radius: 0.02; color: "#e5b982" }
            // Skirting
            SolidBox { copies: 2; step: "5.38,0,0"; size: "0.03,0.12,6.8"; position: "-2.69,0.06,0"; radius: 0.01; color: "#ffffff" }
            SolidBox { size: "5.4,0.12,0.03"; position: "0,0.06,3.39"; radius: 0.01; color: "#ffffff" }
            SolidBox { copies: 2; step: "4,0,0"; size: "1.35,0.12,0.03"; position: "-2,0.06,-3.39"; radius: 0.01; color: "#ffffff" }
        }
        materials: Paint { gloss: 0.2; room: room.size }
    }
    Model {  // what stands and hangs around
        geometry: Sculpture {
            // Rack with boxes, left of the door
            SolidGroup {
                position: "-2.05,0,-3.16"
                SolidBox { copies: 2; step: "1.1,0,0"; size: "0.04,1.5,0.4"; position: "-0.55,0.75,0"; radius: 0.015; color: "#ffffff" }
                SolidBox { copies: 4; step: "0,0.45,0"; size: "1.1,0.035,0.4"; position: "0,0.1,0"; radius: 0.01; color: "#f0cd9a" }
                SolidBox { copies: 3; step: "0.34,0,0"; size: "0.3,0.3,0.34"; position: "-0.34,0.27,0"; radius: 0.03; color: "#4c93f2" }
                SolidBox { copies: 2; step: "0.34,0,0"; size: "0.3,0.26,0.34"; position: "-0.34,0.7,0"; radius: 0.03; color: "#ffb84d" }
                SolidBox { size: "0.3,0.32,0.34"; position: "0.34,0.73,0"; radius: 0.03; color: "#ff8a5c" }
                SolidBox { copies: 6; step: "0.055,0,0"; size: "0.045,0.32,0.26"; position: "-0.47,1.18,0"; radius: 0.008; color: "#6cc4b3" }
                SolidBox { copies: 3; step: "0.06,0,0"; size: "0.05,0.28,0.26"; position: "-0.12,1.16,0"; radius: 0.008; color: "#ff8a5c" }
                SolidLathe { position: "0.3,1.02,0"; outline: "0,0 0.09,0 0.11,0.02 0.13,0.13 0.12,0.23 0.07,0.28 0.065,0.31 0.075,0.33"; steps: 28; color: "#ffffff" }
                SolidLathe { position: "-0.3,1.47,0"; outline: "0,0 0.08,0 0.08,0.02 0.02,0.05 0.02,0.1 0.07,0.15 0.1,0.24 0.1,0.3 0.085,0.3 0,0.2"; steps: 28; color: "#ffc94d" }  // a cup that was won
            }
            // Picture of a flight, right of the door
            SolidGroup {
                position: "1.98,1.62,-3.38"
                SolidBox { size: "1,0.78,0.04"; radius: 0.015; color: "#ffffff" }
                SolidBox { size: "0.92,0.7,0.02"; position: "0,0,0.016"; radius: 0.008; color: "#2a5bd7" }
                SolidTube { path: "-0.36,-0.2,0.028 -0.25,0.1,0.028 -0.05,0.16,0.028 0.02,-0.08,0.028 0.2,-0.1,0.028 0.32,0.16,0.028"; radius: 0.008; color: "#ffffff" }
                SolidLathe { rotation: "90,0,0"; position: "-0.36,-0.2,0.024"; outline: "0,0 0.035,0 0.035,0.01 0,0.012"; steps: 20; color: "#ffc94d" }
                SolidLathe { rotation: "90,0,0"; position: "0.32,0.18,0.024"; outline: "0,0 0.05,0 0.05,0.01 0,0.012"; steps: 24; color: "#ff8a5c" }
            }
            // Flags above the door
            SolidTube { path: "-2.68,2.98,-3.3 -1.3,2.8,-3.3 0,2.74,-3.3 1.3,2.8,-3.3 2.68,2.98,-3.3"; radius: 0.006; color: "#ffffff" }
            SolidLathe { position: "0,2.74,-3.3"; scale: "1,1,0.06"; outline: "0.001,-0.2 0.09,0"; steps: 4; color: "#ff8a5c" }
            SolidLathe { copies: 2; step: "0.6,0,0"; position: "-0.3,2.745,-3.3"; scale: "1,1,0.06"; outline: "0.001,-0.2 0.09,0"; steps: 4; color: "#ffc94d" }
            SolidLathe { copies: 2; step: "1.2,0,0"; position: "-0.6,2.755,-3.3"; scale: "1,1,0.06"; outline: "0.001,-0.2 0.09,0"; steps: 4; color: "#4c93f2" }
            SolidLathe { copies: 2; step: "1.8,0,0"; position: "-0.9,2.77,-3.3"; scale: "1,1,0.06"; outline: "0.001,-0.2 0.09,0"; steps: 4; color: "#6cc4b3" }
            SolidLathe { copies: 2; step: "2.4,0,0"; position: "-1.2,2.79,-3.3"; scale: "1,1,0.06"; outline: "0.001,-0.2 0.09,0"; steps: 4; color: "#ff8a5c" }
            SolidLathe { copies: 2; step: "3,0,0"; position: "-1.5,2.82,-3.3"; scale: "1,1,0.06"; outline: "0.001,-0.2 0.09,0"; steps: 4; color: "#ffc94d" }
            SolidLathe { copies: 2; step: "3.6,0,0"; position: "-1.8,2.86,-3.3"; scale: "1,1,0.06"; outline: "0.001,-0.2 0.09,0"; steps: 4; color: "#4c93f2" }
            SolidLathe { copies: 2; step: "4.2,0,0"; position: "-2.1,2.9,-3.3"; scale: "1,1,0.06"; outline: "0.001,-0.2 0.09,0"; steps: 4; color: "#6cc4b3" }
            SolidLathe { copies: 2; step: "4.8,0,0"; position: "-2.4,2.94,-3.3"; scale: "1,1,0.06"; outline: "0.001,-0.2 0.09,0"; steps: 4; color: "#ff8a5c" }
            // Lamps
            SolidGroup {
                copies: 2; step: "2.6,0,0"
                SolidTube { path: "-1.3,3.2,-1.5 -1.3,2.6,-1.5"; radius: 0.006; color: "#5b6d88" }
                SolidLathe { position: "-1.3,2.42,-1.5"; outline: "0.24,0 0.245,0.01 0.2,0.1 0.1,0.17 0.03,0.19 0.02,0.24 0,0.24"; steps: 36; color: "#ffc94d" }
                SolidLathe { position: "-1.3,2.42,-1.5"; outline: "0,0.16 0.1,0.155 0.19,0.09 0.24,0"; steps: 36; color: "#fff4d6" }
            }
            // Landing place under the drone
            SolidLathe { position: "0,0,1.45"; outline: "0.3,0.012 0,0.012"; steps: 56; color: "#ffffff" }
            SolidLathe { position: "0,0,1.45"; outline: "0.56,0 0.56,0.01 0.55,0.014 0.3,0.014"; steps: 64; color: "#3f7df0" }
            SolidLathe { position: "0,0,1.45"; outline: "0.49,0.0145 0.475,0.016 0.45,0.0145"; steps: 64; color: "#ffffff" }
            SolidBox { copies: 2; step: "0.2,0,0"; size: "0.05,0.006,0.3"; position: "-0.1,0.013,1.45"; radius: 0.002; color: "#3f7df0" }
            SolidBox { size: "0.2,0.006,0.05"; position: "0,0.013,1.45"; radius: 0.002; color: "#3f7df0" }
        }
        materials: Paint { gloss: 0.35; room: room.size }
    }
    LabTable { position: "2.3,0,-0.35"; eulerRotation.y: -90; room: room.size }
    Plant { position: "2.35,0,-2.9"; scale: "2.3,2.3,2.3"; pot: "#ff8a5c"; room: room.size }
    Plant { position: "-2.62,1,-1.45"; scale: "0.8,0.8,0.8"; room: room.size }
    Plant { position: "-2.62,1,-2.35"; scale: "0.6,0.6,0.6"; eulerRotation.y: 40; pot: "#ffc94d"; room: room.size }
    Garden {}
}
