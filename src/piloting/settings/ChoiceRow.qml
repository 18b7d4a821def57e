import QtQuick
import Ui

// A strip of buttons of which one is chosen: ChoiceRow { ChoiceButton { text: … } ChoiceButton { text: … } }
Widget {
    default property alias buttons: row.data
    implicitWidth: row.width + 12
    implicitHeight: Style.touch
    Rectangle {
        anchors.fill: parent
        radius: Style.radius
        color: Style.sunken
        border { width: 2; color: Style.line }
    }
    Row { id: row; x: 6; y: 6; spacing: 6 }
}
