import QtQuick
import QtQuick3D
import Forms

// A guidepost: from its round plate a drone flies wherever it is told, straight or in an arc.
Node {
    id: guidepost
    property bool curved: false

    Model {
        geometry: Sculpture {
            SolidLathe { outline: "0.23,0 0.23,0.012 0.222,0.02 0,0.02"; steps: 48; color: "#ffb52e" }
            SolidLathe { outline: "0.205,0.0202 0.205,0.0225 0.19,0.0225 0.19,0.0202"; steps: 48; color: "#fff4d6" }
            SolidGroup {  // the post, at the corner that is farthest from who looks
                position: "0.21,0,-0.21"
                SolidLathe { outline: "0.013,0 0.013,0.44 0,0.452"; steps: 14; color: "#a5713f" }
                SolidBox { size: "0.15,0.055,0.014"; position: "0.035,0.39,0.014"; rotation: "0,-14,0"; radius: 0.006; color: "#ffffff" }
                SolidBox { size: "0.04,0.04,0.0138"; position: "0.108,0.39,0.033"; rotation: "0,-14,45"; radius: 0.004; color: "#ffffff" }
                SolidBox { size: "0.13,0.05,0.014"; position: "-0.035,0.315,0.014"; rotation: "0,12,0"; radius: 0.006; color: "#ffd98a" }
                SolidBox { size: "0.036,0.036,0.0138"; position: "-0.098,0.315,0.027"; rotation: "0,12,45"; radius: 0.004; color: "#ffd98a" }
            }
        }
        materials: Paint { gloss: 0.3 }
    }
    Model {  // straight on
        visible: !guidepost.curved
        castsShadows: false
        geometry: Sculpture {
            SolidBox { size: "0.05,0.006,0.18"; position: "0,0.021,0.05"; radius: 0.003; steps: 1; color: "#ffffff" }
            SolidLathe { outline: "0.1,0.0185 0.1,0.024 0,0.024"; steps: 3; rotation: "0,90,0"; position: "0,0,-0.07"; color: "#ffffff" }
        }
        materials: Paint { gloss: 0.2 }
    }
    Model {  // round something
        visible: guidepost.curved
        castsShadows: false
        geometry: Sculpture {
            SolidTube { path: "0.07,0.02,0.13 -0.03,0.02,0.09 -0.075,0.02,0.02 -0.06,0.02,-0.05 0.0,0.02,-0.085"; radius: 0.02; scale: "1,0.3,1"; position: "0,0.014,0"; color: "#ffffff" }
            SolidLathe { outline: "0.065,0.0185 0.065,0.025 0,0.025"; steps: 3; rotation: "0,30,0"; position: "0.035,0,-0.1"; color: "#ffffff" }
        }
        materials: Paint { gloss: 0.2 }
    }
}
