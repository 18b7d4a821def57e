import QtQuick
import QtQuick3D
import Forms

// A bridge that leads ahead. Its arches show how high a drone has to fly to get over it.
Model {
    geometry: Sculpture {
        SolidBox { copies: 6; step: "0,0,0.084"; size: "0.42,0.03,0.074"; position: "0,0.01,-0.21"; radius: 0.01; color: "#e0a468" }
        SolidGroup {
            copies: 2; step: "0.42,0,0"; position: "-0.21,0,0"
            SolidBox { size: "0.03,0.05,0.52"; position: "0,0,0"; radius: 0.012; color: "#b97d4c" }
            SolidTube { path: "0,0.02,-0.245 0,0.2,-0.22 0,0.31,-0.1 0,0.34,0 0,0.31,0.1 0,0.2,0.22 0,0.02,0.245"; radius: 0.018; color: "#ef6a54" }
            SolidBox { copies: 3; step: "0,0,0.13"; size: "0.014,0.29,0.014"; position: "0,0.16,-0.13"; radius: 0.006; steps: 1; color: "#ffffff" }
        }
        SolidBox { size: "0.42,0.02,0.02"; position: "0,0.34,0"; radius: 0.009; color: "#ef6a54" }
    }
    materials: Paint { gloss: 0.4 }
}
