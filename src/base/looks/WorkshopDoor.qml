import QtQuick
import QtQuick3D
import Forms

// A broad door that rises; the origin is at the middle of its lower edge.
Node {
    Model {
        geometry: Sculpture {
            SolidBox { size: "2.5,1.83,0.02"; position: "0,0.91,-0.005"; radius: 0.004; color: "#2f62c4" }
            SolidBox { copies: 3; step: "0,0.6,0"; size: "2.56,0.592,0.05"; position: "0,0.3,0"; radius: 0.015; color: "#3f7df0" }
            SolidGroup {  // panels
                copies: 3; step: "0,0.6,0"
                SolidBox { copies: 3; step: "0.8,0,0"; size: "0.68,0.42,0.03"; position: "-0.8,0.3,0.018"; radius: 0.014; color: "#5b93f7" }
            }
            // The row with the windows
            SolidBox { copies: 2; step: "0,0.5,0"; size: "2.56,0.1,0.05"; position: "0,1.85,0"; radius: 0.015; color: "#3f7df0" }
            SolidBox { copies: 4; step: "0.8,0,0"; size: "0.16,0.6,0.05"; position: "-1.2,2.1,0"; radius: 0.015; color: "#3f7df0" }
            SolidGroup {
                copies: 3; step: "0.8,0,0"
                SolidBox { copies: 2; step: "0,0.43,0"; size: "0.7,0.035,0.07"; position: "-0.8,1.885,0"; radius: 0.012; color: "#ffffff" }
                SolidBox { copies: 2; step: "0.665,0,0"; size: "0.035,0.46,0.07"; position: "-1.1325,2.1,0"; radius: 0.012; color: "#ffffff" }
            }
        }
        materials: Paint { gloss: 0.5; room: "5.4,3.2,6.8" }
    }
}
