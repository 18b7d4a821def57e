import QtQuick
import Ui

// Time and scores between the two camps. Each begins at the middle with its first player.
Item {
    id: root
    readonly property color red: "#ff5b5b"
    readonly property color blue: "#4ea1ff"
    height: 80

    component Score: Label { anchors.verticalCenter: parent.verticalCenter; width: 104; alignment: Qt.AlignCenter; bold: true }
    component Camp: Row {
        property string side
        property color color
        id: row
        spacing: 6
        Repeater {
            model: 5
            BattleCampItem { objectName: "m_" + row.side + "BattleCampItems" + index; number: index + 1; camp: row.color }
        }
    }
    Rectangle {
        id: middle
        anchors.centerIn: parent
        width: 360
        height: parent.height
        radius: Style.radius
        color: "#bf101c33"
        Score { objectName: "m_RedCampGameScoreText"; anchors.left: parent.left; color: root.red }
        Label {
            property bool urgent: false
            objectName: "m_GameTimeText"
            anchors.centerIn: parent
            fontSize: Style.title
            bold: true
            color: urgent ? "#ffd166" : "white"
        }
        Score { objectName: "m_BlueCampGameScoreText"; anchors.right: parent.right; color: root.blue }
    }
    Camp { anchors { right: middle.left; rightMargin: 12 } side: "Red"; color: root.red; layoutDirection: Qt.RightToLeft }
    Camp { anchors { left: middle.right; leftMargin: 12 } side: "Blue"; color: root.blue }
}
