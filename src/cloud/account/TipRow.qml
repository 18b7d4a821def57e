import QtQuick
import Ui

// Where a form says what is wrong.
Item {
    implicitHeight: 72
    Picture {
        id: sign
        objectName: "m_PromptImage"
        x: (parent.width - width - Style.gap - tip.contentWidth) / 2
        anchors.verticalCenter: parent.verticalCenter
        width: 36
        height: 36
        active: false
        source: "UI/Icon2/alert-triangle"
        color: Style.danger
    }
    Label {
        id: tip
        objectName: "m_TipsText"
        anchors { left: sign.right; leftMargin: Style.gap }
        width: parent.width - sign.width - Style.gap
        height: parent.height
        fontSize: Style.small
        color: Style.danger
    }
}
