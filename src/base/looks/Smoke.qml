import QtQuick
import QtQuick3D
import Forms

// Puffs of smoke that rise and grow thin, as long as it is shown.
Node {
    id: smoke
    property color color: "#5b6472"

    Repeater3D {
        model: 5
        Model {
            id: puff
            property real age
            SequentialAnimation on age {
                running: smoke.visible
                loops: Animation.Infinite
                PauseAnimation { duration: index * 260 }
                NumberAnimation { from: 0; to: 1; duration: 1300; easing.type: Easing.OutQuad }
                PauseAnimation { duration: (4 - index) * 260 }
            }
            readonly property real size: 0.4 + 1.2 * age
            position: Qt.vector3d(0.05 * Math.sin(2.4 * index + 2 * age), 0.45 * age, 0.05 * Math.cos(2.4 * index + 2 * age))
            scale: Qt.vector3d(size, size, size)
            castsShadows: false
            receivesShadows: false
            geometry: Sculpture {
                SolidBox { size: "0.1,0.1,0.1"; radius: 0.05; steps: 5; color: "white" }
                SolidBox { size: "0.07,0.07,0.07"; radius: 0.035; steps: 4; position: "0.05,0.02,0.02"; color: "#e6e9ee" }
            }
            materials: PrincipledMaterial {
                baseColor: smoke.color
                roughness: 1
                opacity: puff.age > 0 ? 0.75 * (1 - puff.age) : 0
            }
        }
    }
}
