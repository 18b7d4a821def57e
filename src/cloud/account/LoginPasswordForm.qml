import QtQuick
import Ui

Widget {
    PasswordDialog {
        IconButton {
            objectName: "m_ReturnButton"
            anchors { left: parent.left; top: parent.top; margins: 28 }
            icon: "UI/Icon2/arrow-left"
        }
    }
    Widget {
        objectName: "m_SafeAreaPanel"
        anchors.fill: parent
        Row {
            anchors { right: parent.right; top: parent.top; margins: 40 }
            spacing: Style.gap
            IconButton { objectName: "m_MinButton"; icon: "UI/Icon2/minus" }
            IconButton { objectName: "m_ShutdownButton"; icon: "UI/Icon2/power" }
        }
    }
}
