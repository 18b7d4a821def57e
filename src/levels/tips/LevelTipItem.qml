import QtQuick
import Ui

// A page of help: a picture, and under it what it shows.
Widget {
    anchorMin: "0,1"
    anchorMax: "0,1"
    pivot: "0,1"
    sizeDelta: "600x450"
    Rectangle { width: 600; height: 338; radius: Style.radius; color: Style.sunken }
    RawImage { objectName: "m_TipBackground"; width: 600; height: 338; preserveAspect: true }
    Label {
        objectName: "m_TipText"
        y: 344
        width: 600
        height: 106
        alignment: Qt.AlignCenter
        bestFit: true
    }
}
