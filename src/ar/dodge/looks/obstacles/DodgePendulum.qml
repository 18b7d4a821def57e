import QtQuick
import QtQuick3D
import Forms

// A pole with a heavy ball, like that of a metronome.
Model {
    castsShadows: false
    geometry: Sculpture {
        SolidLathe { outline: "0.035,0 0.035,0.72"; steps: 12; color: "#f3f6fb" }
        SolidLathe { copies: 3; step: "0,0.2,0"; outline: "0.037,0.1 0.037,0.2"; steps: 12; color: "#e5383b" }
        SolidBox { size: "0.26,0.26,0.26"; radius: 0.13; steps: 4; position: "0,0.82,0"; color: "#e5383b" }
        SolidLathe { outline: "0.132,0.8 0.132,0.84"; steps: 20; color: "#fff4f0" }
    }
    materials: Paint { gloss: 0.8; glow: "#260505" }
}
