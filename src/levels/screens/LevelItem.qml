import QtQuick
import Ui

// A level on the map of its chapter.
Widget {
    id: root
    property int position: 0
    property int stars: 0
    property bool open: false
    property bool invites: false  // this is where to go on
    property int borders: 0       // sides at which the path arrives and leaves: left 1, right 2, down 4
    readonly property color ground: open ? ["#f58a1f", "#2fa65a", "#2563eb", "#e0475a"][position % 4] : "#a9b6c9"
    readonly property color dark: Qt.darker(ground, 1.25)
    sizeDelta: "172x172"

    component Border: Rectangle {
        property int side
        visible: (root.borders & side) !== 0
        width: 32
        height: 32
        rotation: 45
        color: root.ground
    }
    Border { side: 1; x: -10; anchors.verticalCenter: parent.verticalCenter }
    Border { side: 2; x: parent.width - 22; anchors.verticalCenter: parent.verticalCenter }
    Border { side: 4; y: parent.height - 22; anchors.horizontalCenter: parent.horizontalCenter; color: root.dark }

    Rectangle {  // a ring that grows and fades
        anchors.centerIn: parent
        width: parent.width
        height: parent.height
        radius: 44
        visible: root.invites
        color: "transparent"
        border { width: 8; color: "white" }
        ScaleAnimator on scale { running: root.invites; loops: Animation.Infinite; from: 1; to: 1.35; duration: 1600; easing.type: Easing.OutCubic }
        OpacityAnimator on opacity { running: root.invites; loops: Animation.Infinite; from: 0.7; to: 0; duration: 1600 }
    }
    ButtonBase {
        objectName: "m_LevelButton"
        anchors.fill: parent
        scale: pressed ? 0.95 : 1
        Behavior on scale { NumberAnimation { duration: Style.quick } }
        Rectangle { anchors.fill: parent; radius: 44; color: root.dark }
        Rectangle { width: parent.width; height: parent.height - 10; radius: 44; color: root.ground }
        Label {
            objectName: "m_LevelIdText"
            anchors { horizontalCenter: parent.horizontalCenter; top: parent.top; topMargin: 12 }
            height: 92
            alignment: Qt.AlignCenter
            fontSize: 72
            bold: true
            color: "white"
        }
        Row {
            objectName: "m_StarsImage"
            anchors { horizontalCenter: parent.horizontalCenter; bottom: parent.bottom; bottomMargin: 22 }
            visible: root.open
            spacing: 2
            Repeater {
                model: 3
                Picture { width: 42; height: 42; source: "UI/Icon2/star-filled"; color: index < root.stars ? "#ffd84a" : "#4d000000" }
            }
        }
        Picture {
            anchors { horizontalCenter: parent.horizontalCenter; bottom: parent.bottom; bottomMargin: 24 }
            width: 40
            height: 40
            visible: !root.open
            source: "UI/Icon2/lock"
        }
    }
    HoveringDrone {
        anchors { horizontalCenter: parent.horizontalCenter; bottom: parent.top; bottomMargin: -18 }
        visible: root.invites
        width: 200
    }
}
