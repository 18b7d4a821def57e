import QtQuick
import QtQuick3D
import Forms

// A television on its cabinet.
Model {
    geometry: Sculpture {
        SolidBox { size: "0.42,0.14,0.2"; position: "0,0.09,0"; radius: 0.015; color: "#e9bd85" }
        SolidBox { copies: 2; step: "0.2,0,0"; size: "0.18,0.1,0.02"; position: "-0.1,0.09,-0.1"; radius: 0.008; color: "#f5d3a4" }
        SolidBox { size: "0.36,0.24,0.14"; position: "0,0.29,0.01"; radius: 0.03; steps: 3; color: "#2c9c92" }
        SolidBox { size: "0.26,0.19,0.02"; position: "-0.035,0.29,-0.062"; radius: 0.01; steps: 2; color: "#16243b" }
        SolidBox { size: "0.23,0.16,0.02"; position: "-0.035,0.29,-0.066"; radius: 0.01; steps: 2; color: "#8fd8ff" }
        SolidBox { size: "0.23,0.05,0.02"; position: "-0.035,0.235,-0.067"; radius: 0.01; steps: 2; color: "#7fca74" }
        SolidBox { copies: 2; step: "0,-0.06,0"; size: "0.03,0.03,0.02"; position: "0.135,0.33,-0.066"; radius: 0.01; color: "#ffc94d" }
        SolidTube { path: "0,0.4,0.01 -0.05,0.47,0.01 -0.1,0.54,0.01"; radius: 0.005; color: "#5b6d88" }
        SolidTube { path: "0,0.4,0.01 0.05,0.47,0.01 0.1,0.54,0.01"; radius: 0.005; color: "#5b6d88" }
    }
    materials: Paint { gloss: 0.5 }
}
