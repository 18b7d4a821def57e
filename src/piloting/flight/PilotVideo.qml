import QtQuick
import Ui

Widget {
    Rectangle { anchors.fill: parent; color: "black" }
    RawImage {
        objectName: "m_VideoImage"
        anchors.centerIn: parent
        width: Math.max(parent.width, parent.height * 16 / 9)
        height: width * 9 / 16
    }
    VideoMask { anchors.fill: parent }
}
