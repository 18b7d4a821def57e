import QtQuick
import Ui

CustomButtonBase {
    id: root
    property alias kind: face.kind
    property alias text: face.text
    property alias labelName: face.labelName
    property alias icon: face.icon
    property alias fontSize: face.fontSize
    implicitWidth: face.implicitWidth
    implicitHeight: face.implicitHeight
    ButtonFace { id: face; button: root }
}
