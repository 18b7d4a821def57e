import QtQuick
import QtQuick3D
import Forms

// A fat caterpillar that hunches its back.
Node {
    SequentialAnimation on scale {
        loops: Animation.Infinite
        Vector3dAnimation { from: Qt.vector3d(1, 1, 1); to: Qt.vector3d(0.8, 1.35, 1); duration: 450; easing.type: Easing.InOutSine }
        Vector3dAnimation { from: Qt.vector3d(0.8, 1.35, 1); to: Qt.vector3d(1, 1, 1); duration: 450; easing.type: Easing.InOutSine }
    }
    Model {
        geometry: Sculpture {
            SolidBox { size: "0.06,0.06,0.06"; radius: 0.029; steps: 4; position: "0.078,0.004,0"; color: "#ff5f8a" }
            SolidBox { size: "0.055,0.055,0.055"; radius: 0.027; steps: 3; position: "0.038,0.022,0"; color: "#ffc94d" }
            SolidBox { size: "0.055,0.055,0.055"; radius: 0.027; steps: 3; position: "0,0.032,0"; color: "#ff5f8a" }
            SolidBox { size: "0.055,0.055,0.055"; radius: 0.027; steps: 3; position: "-0.038,0.022,0"; color: "#ffc94d" }
            SolidBox { size: "0.046,0.046,0.046"; radius: 0.022; steps: 3; position: "-0.074,0.002,0"; color: "#ff5f8a" }
            SolidBox { copies: 2; step: "0,0,0.03"; size: "0.014,0.018,0.014"; radius: 0.006; position: "0.102,0.014,-0.015"; color: "#1b2a41" }
            SolidBox { copies: 2; step: "0,0,0.03"; size: "0.006,0.04,0.006"; radius: 0.003; steps: 1; position: "0.088,0.045,-0.015"; rotation: "0,0,-20"; color: "#1b2a41" }
        }
        materials: Paint { gloss: 0.5 }
    }
}
