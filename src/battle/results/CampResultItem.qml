import QtQuick
import Ui

// What one player has reached in a battle.
Widget {
    id: root
    property color background: "#2b3a52"
    property int mark: 0  // best player of the camp that has lost: 1, that has won: 2
    height: 104
    Rectangle { anchors.fill: parent; radius: Style.radius; color: root.background }
    Picture {
        anchors { left: parent.left; leftMargin: 20; verticalCenter: parent.verticalCenter }
        width: 52
        height: 52
        visible: root.mark !== 0
        source: "UI/Icon2/trophy"
        color: root.mark === 2 ? "#f5b731" : "#c3cfe0"
    }
    Label {
        objectName: "m_PlayerNameText"
        anchors { left: parent.left; leftMargin: 92; right: numbers.left; top: parent.top; bottom: parent.bottom }
        anchors.bottomMargin: root.mark === 0 ? 0 : 36
        bold: true
        bestFit: true
    }
    Label {
        anchors { left: parent.left; leftMargin: 92; right: numbers.left; bottom: parent.bottom; bottomMargin: 10 }
        height: 32
        visible: root.mark !== 0
        text: "Battle.BestPlayer"
        fontSize: 22
        bestFit: true
        color: "#c3cfe0"
    }
    Row {
        id: numbers
        anchors { right: parent.right; top: parent.top; bottom: parent.bottom; rightMargin: 16 }
        component Number: Label { width: 120; height: numbers.height; alignment: Qt.AlignCenter; fontSize: Style.heading; bold: true; color: "white" }
        Number { objectName: "m_KillNumberText" }
        Number { objectName: "m_DeathNumberText" }
        Number { objectName: "m_AssistNumberText" }
    }
}
