import QtQuick
import Ui

// Lies over a panel of the settings and explains one of them.
Widget {
    property alias title: title.text
    property alias closeName: close.objectName
    default property alias contents: contents.data
    anchors.fill: parent
    takesTouches: true
    Rectangle { anchors.fill: parent; color: Style.card }
    IconButton { id: close; icon: "UI/Icon2/arrow-left" }
    Label {
        id: title
        anchors { left: close.right; leftMargin: 24; verticalCenter: close.verticalCenter }
        fontSize: Style.heading
        bold: true
    }
    Item { id: contents; anchors { fill: parent; topMargin: Style.touch + Style.gap } }
}
