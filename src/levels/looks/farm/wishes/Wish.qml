import QtQuick
import QtQuick3D

// A bubble with the thing that somebody wishes for, or wants to be rid of, which its rim tells by its colour. It is a
// ball of which only the far side is drawn, so it looks like a disc from everywhere.
Node {
    id: wish
    property string thing: "DropTile"
    property color rim: "#2f8ff0"

    component Disc: Model {
        property color color
        source: "#Sphere"
        castsShadows: false
        receivesShadows: false
        materials: PrincipledMaterial {
            lighting: PrincipledMaterial.NoLighting
            cullMode: Material.FrontFaceCulling
            baseColor: color
        }
    }
    Node {
        property real size: 1
        NumberAnimation on size { from: 0; to: 1; duration: 450; easing.type: Easing.OutBack; running: wish.visible }
        scale: Qt.vector3d(size, size, size)

        Disc { scale: Qt.vector3d(0.0031, 0.0031, 0.0031); color: wish.rim }
        Disc { scale: Qt.vector3d(0.0027, 0.0027, 0.0027); color: "white" }
        Disc { y: -0.185; scale: Qt.vector3d(0.0004, 0.0004, 0.0004); color: wish.rim }
        Loader3D { source: wish.thing + ".qml"; scale: Qt.vector3d(0.85, 0.85, 0.85) }
    }
}
