import QtQuick
import Ui

// Where a form says what is wrong.
Item {
    id: root
    implicitHeight: 72
    Rectangle {
        id: ground
        anchors.centerIn: parent
        width: tip.contentWidth + sign.width + Style.gap + 2 * Style.space
        height: parent.height
        visible: sign.active
        radius: Style.radius
        color: Style.dangerSoft
        border { width: 2; color: Style.danger }
    }
    Picture {
        id: sign
        objectName: "m_PromptImage"
        anchors { left: ground.left; leftMargin: Style.space; verticalCenter: parent.verticalCenter }
        width: 36
        height: 36
        active: false
        source: "UI/Icon2/alert-triangle"
        color: Style.danger
    }
    Label {
        id: tip
        objectName: "m_TipsText"
        anchors { left: sign.right; leftMargin: Style.gap; verticalCenter: parent.verticalCenter }
        width: root.width - sign.width - Style.gap - 2 * Style.space
        height: parent.height - 8
        fontSize: Style.small
        bestFit: true
    }
}
