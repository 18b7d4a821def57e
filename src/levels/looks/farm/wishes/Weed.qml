import QtQuick
import QtQuick3D
import Forms

// A thistle that somebody wants to be rid of.
Floating {
    Model {
        castsShadows: false
        geometry: Sculpture {
            SolidTube { path: "0,-0.11,0 0.01,-0.04,0 0,0.05,0"; radius: 0.012; color: "#5b7d2c" }
            SolidLathe { outline: "0,0.03 0.045,0.045 0.035,0.08 0,0.08"; steps: 14; color: "#5b7d2c" }
            SolidGroup { copies: 7; turn: "0,51.4,0"; SolidBox { size: "0.014,0.07,0.014"; radius: 0.006; steps: 1; position: "0.025,0.1,0"; rotation: "0,0,-18"; color: "#a55ad6" } }
            SolidGroup {
                copies: 4; turn: "0,90,0"
                SolidBox { size: "0.1,0.016,0.035"; radius: 0.007; steps: 1; position: "0.05,-0.05,0"; rotation: "0,0,28"; color: "#7fa03a" }
            }
        }
        materials: Paint { gloss: 0.1 }
    }
}
