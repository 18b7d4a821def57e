import QtQuick
import Ui

// Photo or film, the shutter, and the way to the pictures.
Column {
    spacing: Style.gap
    GlassButton {
        property bool films: false
        objectName: "m_PhotoOrVideoModeButton"
        width: 128
        icon: films ? "UI/Icon2/video" : "UI/Icon2/camera"
    }
    ButtonBase {
        id: shutter
        property bool films: false
        property bool recording: false
        objectName: "m_PhotoOrVideoButton"
        width: 128
        height: 128
        Rectangle {
            anchors.fill: parent
            radius: width / 2
            color: "#59101c33"
            border { width: 8; color: "white" }
        }
        Rectangle {
            anchors.centerIn: parent
            width: shutter.recording ? 48 : shutter.pressed ? 80 : 92
            height: width
            radius: shutter.recording ? 10 : width / 2
            color: shutter.films ? Style.danger : "white"
        }
    }
    GlassButton { objectName: "m_PhotographButton"; icon: "UI/Icon2/photo"; text: "Gallery.Title" }
}
