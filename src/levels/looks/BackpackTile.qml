import QtQuick
import QtQuick3D
import Forms

// A backpack to collect.
Floating {
    turnSeconds: 7
    Model {
        geometry: Sculpture {
            SolidBox { size: "0.17,0.2,0.1"; position: "0,0,0"; radius: 0.045; steps: 4; color: "#ff9d3d" }
            SolidBox { size: "0.175,0.09,0.105"; position: "0,0.058,0"; radius: 0.045; steps: 4; color: "#f07c2a" }
            SolidBox { size: "0.12,0.075,0.05"; position: "0,-0.045,0.05"; radius: 0.02; steps: 3; color: "#ffc04d" }
            SolidBox { size: "0.03,0.035,0.015"; position: "0,0.012,0.055"; radius: 0.006; color: "#fff4d6" }
            SolidTube { path: "-0.03,0.095,0 -0.02,0.125,0 0.02,0.125,0 0.03,0.095,0"; radius: 0.007; color: "#c95a1a" }
            SolidTube { copies: 2; step: "0.09,0,0"; path: "-0.045,0.07,-0.045 -0.045,0.05,-0.085 -0.045,-0.04,-0.08 -0.045,-0.075,-0.045"; radius: 0.01; color: "#c95a1a" }
        }
        materials: Paint { gloss: 0.3 }
    }
}
