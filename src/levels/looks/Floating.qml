import QtQuick
import QtQuick3D

// Lets what is to be collected turn and sway in the air.
Node {
    id: floating
    default property alias things: turning.data
    property real turnSeconds: 5

    Node {
        id: turning
        NumberAnimation on eulerRotation.y { from: 0; to: 360; duration: 1000 * floating.turnSeconds; loops: Animation.Infinite }
        SequentialAnimation on y {
            loops: Animation.Infinite
            NumberAnimation { from: -0.012; to: 0.012; duration: 1100; easing.type: Easing.InOutSine }
            NumberAnimation { from: 0.012; to: -0.012; duration: 1100; easing.type: Easing.InOutSine }
        }
    }
}
