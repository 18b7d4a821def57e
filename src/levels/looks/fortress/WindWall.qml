import QtQuick
import QtQuick3D
import Forms

// Wind that fills a gate, in a color whose alpha says how strong it blows.
Node {
    id: wall
    property color tintColor: "#ffffffff"
    property real phase
    NumberAnimation on phase { from: 0; to: 2 * Math.PI; duration: 1400; loops: Animation.Infinite; running: wall.visible && wall.tintColor.a > 0 }
    visible: tintColor.a > 0.01

    component Air: PrincipledMaterial {
        property real strength: 1
        lighting: PrincipledMaterial.NoLighting
        cullMode: Material.NoCulling
        baseColor: Qt.rgba(wall.tintColor.r, wall.tintColor.g, wall.tintColor.b, 1)
        opacity: wall.tintColor.a * strength
    }

    Model {
        castsShadows: false
        receivesShadows: false
        geometry: Sculpture { SolidBox { size: "0.34,0.5,0.02"; position: "0,0.265,0"; steps: 1; color: "white" } }
        materials: Air { strength: 0.6 }
    }
    Repeater3D {
        model: 3
        Model {
            position: Qt.vector3d(0.03 * Math.sin(wall.phase + 2 * index), 0.03 * Math.cos(wall.phase + 2 * index) + 0.13 * index, 0)
            castsShadows: false
            receivesShadows: false
            geometry: Sculpture {
                SolidTube { path: "-0.14,0.07,-0.03 -0.08,0.1,-0.035 0,0.075,-0.03 0.08,0.05,-0.035 0.14,0.08,-0.03"; radius: 0.009; color: "white" }
                SolidTube { path: "-0.14,0.12,0.03 -0.06,0.095,0.035 0.02,0.12,0.03 0.08,0.145,0.035 0.14,0.12,0.03"; radius: 0.009; color: "white" }
                SolidTube { path: "-0.05,0.15,-0.03 0.02,0.165,-0.04 0.06,0.15,-0.035 0.045,0.13,-0.03"; radius: 0.008; color: "white" }
            }
            materials: Air {}
        }
    }
}
