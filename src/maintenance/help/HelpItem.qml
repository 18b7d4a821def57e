import QtQuick
import Ui

// A film in a frame, with its name below.
ButtonBase {
    id: root
    objectName: "m_Background"
    width: 576
    height: 428
    Card { anchors.fill: parent; color: root.pressed ? Style.accentSoft : Style.card }
    Rectangle {
        id: screen
        anchors { left: parent.left; right: parent.right; top: parent.top; margins: Style.gap }
        height: width * 9 / 16
        radius: Style.radius
        color: Style.sunken
        Picture { anchors.centerIn: parent; width: 72; height: 72; source: "UI/Icon2/video"; color: Style.track }
        RawImage { objectName: "m_VideoImage"; anchors.fill: parent; preserveAspect: true }
    }
    Label {
        objectName: "m_VideoNameText"
        anchors { left: screen.left; right: screen.right; top: screen.bottom; bottom: parent.bottom; margins: 8 }
        alignment: Qt.AlignCenter
        bestFit: true
    }
}
