import QtQuick
import QtQuick3D
import Forms

// A basket of apples, round its middle.
Node {
    id: basket
    property bool isFull: true

    Model {
        geometry: Sculpture {
            SolidLathe { outline: "0,-0.1 0.1,-0.1 0.115,-0.06 0.12,-0.055 0.118,-0.045 0.13,0 0.137,0.005 0.13,0.02 0.115,0.02 0.1,-0.06 0,-0.08"; steps: 28; color: "#d99a57" }
            SolidLathe { outline: "0.121,-0.04 0.128,-0.03 0.126,-0.02"; steps: 28; color: "#b97d4c" }
            SolidTube { path: "-0.125,0.01,0 -0.11,0.09,0 -0.05,0.135,0 0.05,0.135,0 0.11,0.09,0 0.125,0.01,0"; radius: 0.01; color: "#b97d4c" }
        }
        materials: Paint { gloss: 0.2 }
    }
    Model {
        visible: basket.isFull
        geometry: Sculpture {
            SolidGroup { copies: 5; turn: "0,72,0"; SolidBox { size: "0.075,0.07,0.075"; radius: 0.034; steps: 4; position: "0.065,0.02,0"; color: "#f0433f" } }
            SolidBox { size: "0.075,0.07,0.075"; radius: 0.034; steps: 4; position: "0,0.055,0"; color: "#ff7a4d" }
            SolidBox { size: "0.035,0.008,0.02"; radius: 0.004; steps: 1; position: "0.015,0.095,0"; rotation: "0,30,25"; color: "#4fb06c" }
        }
        materials: Paint { gloss: 0.8 }
    }
}
