import QtQuick
import Ui

AddOrSubItemBase {
    implicitWidth: 800
    implicitHeight: Style.touch
    Label {
        objectName: "Name"
        anchors { left: parent.left; right: buttons.left; rightMargin: Style.gap; verticalCenter: parent.verticalCenter }
    }
    Row {
        id: buttons
        anchors.right: parent.right
        spacing: Style.gap
        IconButton { objectName: "SubButton"; icon: "UI/Icon2/minus" }
        Label { objectName: "Label"; width: 160; height: Style.touch; alignment: add.active ? Qt.AlignCenter : Qt.AlignRight | Qt.AlignVCenter; bold: true }
        IconButton { id: add; objectName: "AddButton"; icon: "UI/Icon2/plus" }
    }
}
