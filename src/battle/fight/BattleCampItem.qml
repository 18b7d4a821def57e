import QtQuick
import Ui

// A player by its place in the camp: an empty bar and a dark drone mean that it is out.
Widget {
    id: root
    property int number: 1
    property color camp
    property bool own: false
    property bool dead: false
    width: 80
    height: 80
    Rectangle {
        anchors.fill: parent
        radius: Style.radius
        color: root.dead ? "#b2252636" : root.own ? Qt.alpha(root.camp, 0.85) : "#a6101c33"
        border { width: root.own ? 4 : 2; color: root.own ? "white" : root.camp }
    }
    Picture {
        visible: respawn.text === ""
        x: 10
        y: 12
        width: 34
        height: 34
        source: root.dead ? "UI/Icon2/drone-off" : "UI/Icon2/drone"
        color: root.dead ? "#8b98b8" : "white"
    }
    Label { visible: respawn.text === ""; x: 48; y: 8; width: 26; height: 40; text: root.number; bold: true; color: root.dead ? "#8b98b8" : "white" }
    Rectangle { x: 10; y: 58; width: parent.width - 20; height: 12; radius: 6; color: "#59ffffff" }
    Picture { objectName: "m_HpVolumeImage"; x: 10; y: 58; width: parent.width - 20; height: 12; color: root.own ? "white" : root.camp }
    Label {
        id: respawn
        objectName: "m_RespawnText"
        anchors { left: parent.left; right: parent.right; top: parent.top }
        height: 60
        alignment: Qt.AlignCenter
        fontSize: Style.title
        bold: true
        color: "white"
    }
}
