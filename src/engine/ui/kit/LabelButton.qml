import QtQuick
import Ui

ButtonBase {
    id: root
    property alias kind: face.kind
    property alias text: face.text
    property alias labelName: face.labelName
    property alias icon: face.icon
    property alias fontSize: face.fontSize
    property alias busy: face.busy  // turns a wheel, and can't be pressed again
    interactable: !busy
    implicitWidth: face.implicitWidth
    implicitHeight: face.implicitHeight
    ButtonFace { id: face; button: root }
}
