import QtQuick
import QtQuick3D
import Forms
import Ui

// Shows how the user is to hold the drone: it turns there from how it was held before, and goes round if the user is to
// turn it.
Widget {
    id: root
    property vector3d pose
    property bool turns: false
    View3D {
        anchors.fill: parent
        environment: Surroundings { backgroundMode: SceneEnvironment.Transparent }
        PerspectiveCamera {
            position: Qt.vector3d(0, 0.2, 0.6)
            eulerRotation.x: -18
            fieldOfView: 28
            clipNear: 0.03
            clipFar: 10
        }
        Sun { eulerRotation: Qt.vector3d(-50, -30, 0); brightness: 0.75; castsShadow: false }
        Node {
            eulerRotation.y: 155  // it looks at the user
            NumberAnimation on eulerRotation.y {
                running: root.turns && root.visible
                loops: Animation.Infinite
                from: 155
                to: 515
                duration: 9000
            }
            Node {
                eulerRotation: root.pose
                Behavior on eulerRotation { Vector3dAnimation { duration: 3 * Style.calm; easing.type: Easing.InOutCubic } }
                Drone { flying: false }
            }
        }
    }
}
