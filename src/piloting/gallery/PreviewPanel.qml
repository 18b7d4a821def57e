import QtQuick
import Ui

Widget {
    takesTouches: true
    Rectangle { anchors.fill: parent; color: Style.text }
    RawImage { objectName: "m_PreviewRawImage"; anchors.fill: parent; preserveAspect: true }
    VideoPlayerHelper { objectName: "m_VideoPlayer"; anchors.fill: parent }
    BackButton { objectName: "m_ClosePreviewButton" }
}
