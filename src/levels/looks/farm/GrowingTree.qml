import QtQuick
import QtQuick3D
import Forms

// A tree that needs something: it looks poorly until it has been tended, and then it grows.
Node {
    id: tree
    default property alias parts: growing.data
    property bool tended: false
    property color poorly: "#c4b95c"  // its leaves until then
    property color lush: "#58bb74"
    readonly property color leaves: shown.leaves

    QtObject {
        id: shown
        property color leaves: tree.tended ? tree.lush : tree.poorly
        Behavior on leaves { ColorAnimation { duration: 900 } }
    }
    Node {
        id: growing
        readonly property real size: tree.tended ? 1 : 0.82
        scale: Qt.vector3d(growth, growth, growth)
        property real growth: size
        Behavior on growth { NumberAnimation { duration: 900; easing.type: Easing.OutElastic; easing.period: 0.6 } }
    }
    Burst { visible: tree.tended; y: 0.5; scale: Qt.vector3d(0.32, 0.32, 0.32) }
}
