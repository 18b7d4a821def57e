import QtQuick
import QtQuick3D
import Forms

// A sofa for who watches.
Model {
    geometry: Sculpture {
        SolidBox { size: "0.44,0.1,0.24"; position: "0,0.09,-0.02"; radius: 0.03; steps: 3; color: "#ff8a6b" }
        SolidBox { size: "0.44,0.26,0.08"; position: "0,0.18,0.12"; rotation: "8,0,0"; radius: 0.035; steps: 3; color: "#f5745a" }
        SolidBox { copies: 2; step: "0.38,0,0"; size: "0.07,0.18,0.26"; position: "-0.19,0.12,0"; radius: 0.03; steps: 3; color: "#f5745a" }
        SolidBox { copies: 2; step: "0.155,0,0"; size: "0.15,0.05,0.2"; position: "-0.0775,0.15,-0.03"; radius: 0.022; steps: 3; color: "#ffa287" }
        SolidBox { size: "0.1,0.1,0.04"; position: "-0.1,0.22,0.05"; rotation: "15,0,20"; radius: 0.018; steps: 3; color: "#ffd98a" }
        SolidLathe { copies: 4; turn: "0,90,0"; outline: "0.012,0 0.016,0.05"; steps: 10; position: "0.17,0,0.1"; color: "#a5713f" }
    }
    materials: Paint { gloss: 0.3 }
}
