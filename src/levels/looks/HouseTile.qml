import QtQuick
import QtQuick3D
import Forms

// A little house, which nobody flies through.
Model {
    geometry: Sculpture {
        SolidBox { size: "0.36,0.36,0.36"; position: "0,0.18,0"; radius: 0.015; color: "#fff6e6" }
        SolidBox { size: "0.385,0.05,0.385"; position: "0,0.025,0"; radius: 0.012; color: "#c9b9a5" }
        SolidBox { size: "0.3,0.3,0.34"; position: "0,0.36,0"; rotation: "0,0,45"; radius: 0.012; scale: "1,0.8,1"; color: "#fff6e6" }
        SolidGroup {  // roof
            copies: 2; turn: "0,180,0"
            SolidBox { size: "0.31,0.035,0.44"; position: "0.117,0.465,0"; rotation: "0,0,-38"; radius: 0.014; color: "#ef6a54" }
            SolidBox { copies: 3; step: "0.075,-0.0586,0"; size: "0.012,0.012,0.44"; position: "0.052,0.535,0"; rotation: "0,0,-38"; radius: 0.005; steps: 1; color: "#d9543f" }
        }
        SolidBox { size: "0.05,0.03,0.44"; position: "0,0.562,0"; radius: 0.014; color: "#d9543f" }
        SolidBox { size: "0.05,0.16,0.05"; position: "0.1,0.58,0.08"; radius: 0.01; color: "#c9b9a5" }
        SolidBox { size: "0.062,0.025,0.062"; position: "0.1,0.665,0.08"; radius: 0.01; color: "#a89580" }
        SolidGroup {  // a door and a round window on two sides, so that one of them is always seen
            copies: 2; turn: "0,180,0"
            SolidBox { size: "0.1,0.19,0.02"; position: "-0.06,0.115,0.181"; radius: 0.01; color: "#2f6bf0" }
            SolidBox { size: "0.014,0.014,0.02"; position: "-0.028,0.11,0.19"; radius: 0.007; color: "#ffc94d" }
            SolidBox { size: "0.1,0.1,0.015"; position: "0.09,0.19,0.18"; radius: 0.007; color: "#8fa3bd" }
            SolidBox { copies: 2; step: "0.042,0,0"; size: "0.036,0.08,0.015"; position: "0.069,0.19,0.183"; radius: 0.006; color: "#a9dcff" }
            SolidLathe { outline: "0,0 0.04,0 0.04,0.012 0,0.012"; steps: 24; rotation: "90,0,0"; position: "0,0.43,0.172"; color: "#a9dcff" }
        }
        SolidGroup {
            copies: 2; turn: "0,180,0"
            SolidBox { size: "0.015,0.1,0.1"; position: "0.18,0.2,0"; radius: 0.007; color: "#8fa3bd" }
            SolidBox { copies: 2; step: "0,0,0.042"; size: "0.015,0.08,0.036"; position: "0.183,0.2,-0.021"; radius: 0.006; color: "#a9dcff" }
            SolidBox { size: "0.05,0.04,0.13"; position: "0.195,0.135,0"; radius: 0.012; color: "#a5713f" }
            SolidBox { copies: 3; step: "0,0,0.038"; size: "0.035,0.035,0.035"; position: "0.197,0.165,-0.038"; radius: 0.017; steps: 3; color: "#ff7d9d" }
        }
    }
    materials: Paint { gloss: 0.2 }
}
