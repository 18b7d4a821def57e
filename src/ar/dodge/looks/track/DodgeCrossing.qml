import QtQuick
import QtQuick3D
import Forms

// Stripes across the road, by which one sees how fast it goes.
Model {
    castsShadows: false
    geometry: Sculpture {
        SolidBox { copies: 10; step: "1.5,0,0"; size: "0.8,0.08,1.8"; radius: 0.02; steps: 1; position: "-6.75,0,0"; color: "#dfe8ff" }
    }
    materials: Paint { gloss: 0.2 }
}
