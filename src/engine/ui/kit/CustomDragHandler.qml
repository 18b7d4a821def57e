import QtQuick
import Ui

// A round handle; its pictures fill it.
CustomDragHandlerBase {
    implicitWidth: 160
    implicitHeight: 160
    background: picture
    Picture { id: picture; objectName: "m_Background"; anchors.fill: parent }
}
