import QtQuick
import Ui

Widget {
    PasswordDialog {
        IconButton {
            objectName: "m_CloseButton"
            anchors { right: parent.right; top: parent.top; margins: 28 }
            icon: "UI/Icon2/x"
        }
    }
}
