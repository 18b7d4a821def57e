import QtQuick
import Ui

// Above an editor page: the way back and the name of the program, and at the right the buttons of the screen.
Widget {
    id: bar
    default property alias buttons: buttons.data
    property alias facts: facts.data  // beside the name
    height: 70
    takesTouches: true
    Rectangle { anchors.fill: parent; color: Style.card }
    Row {
        BarButton { objectName: "m_ReturnButton"; width: 104; icon: "UI/Icon2/arrow-left" }
        Label { objectName: "m_ProgrammingNameText"; anchors.verticalCenter: parent.verticalCenter; bold: true }
        Row { id: facts; height: bar.height; leftPadding: 24; spacing: 8 }
    }
    Row { id: buttons; anchors.right: parent.right }
}
