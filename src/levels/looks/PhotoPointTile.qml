import QtQuick
import QtQuick3D
import Forms

// A good place for a photo.
Model {
    geometry: Sculpture {
        SolidLathe { outline: "0.17,0 0.185,0.012 0.2,0.012 0.21,0"; steps: 40; color: "#ffffff" }
        SolidBox { size: "0.17,0.014,0.11"; position: "0,0.01,0"; radius: 0.007; color: "#7c3aed" }
        SolidBox { size: "0.06,0.014,0.03"; position: "0,0.01,-0.06"; radius: 0.007; color: "#7c3aed" }
        SolidLathe { outline: "0.04,0 0.038,0.024 0.022,0.024 0.02,0.018"; steps: 28; color: "#ffffff" }
    }
    materials: Paint { gloss: 0.3 }
}
