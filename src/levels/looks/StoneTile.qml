import QtQuick
import QtQuick3D
import Forms

// Rocks, too high to fly over.
Model {
    geometry: Sculpture {
        SolidBox { size: "1,1,1"; radius: 0.32; steps: 2; scale: "0.34,0.46,0.3"; position: "-0.04,0.19,-0.03"; rotation: "0,25,6"; color: "#b4bccb" }
        SolidBox { size: "1,1,1"; radius: 0.34; steps: 2; scale: "0.22,0.26,0.24"; position: "0.12,0.1,0.08"; rotation: "0,-20,-8"; color: "#c6cdd9" }
        SolidBox { size: "1,1,1"; radius: 0.36; steps: 2; scale: "0.16,0.14,0.15"; position: "-0.13,0.05,0.15"; rotation: "0,40,0"; color: "#a3acbd" }
        SolidBox { size: "1,1,1"; radius: 0.4; steps: 3; scale: "0.2,0.05,0.17"; position: "-0.045,0.405,-0.03"; rotation: "0,25,6"; color: "#7fca74" }
    }
    materials: Paint { gloss: 0 }
}
