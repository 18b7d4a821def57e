import QtQuick
import Ui

CustomSliderBase {
    id: root
    property alias color: face.color
    implicitWidth: face.implicitWidth
    implicitHeight: face.implicitHeight
    handleLength: 56
    SliderFace { id: face; slider: root }
}
