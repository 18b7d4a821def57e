import QtQuick
import Ui

// The blocks that wait for a drone that can do them, as the editor draws them.
Widget {
    Column {
        x: 24
        anchors.verticalCenter: parent.verticalCenter
        spacing: 72
        component Block: Item {
            property alias textName: words.objectName
            visible: words.text !== ""
            width: words.implicitWidth + 64
            height: 104
            Rectangle { x: 32; y: 92; width: 64; height: 24; radius: 8; color: "#7c3aed" }
            Rectangle { anchors.fill: parent; radius: 10; color: "#7c3aed" }
            Label { id: words; x: 32; anchors.verticalCenter: parent.verticalCenter; fontSize: Style.title; bold: true; color: "white" }
        }
        Block { textName: "m_FindPoseText" }
        Block { textName: "m_FindThingText" }
    }
}
