import QtQuick
import Ui

// A chapter: its island, what it is about, and how many of its stars the user has.
Widget {
    id: root
    property int chapter: 1
    property bool open: false
    property bool unlocking: false  // a tap opens it
    implicitWidth: 420
    implicitHeight: 680

    ButtonBase {
        objectName: "m_ChapterButton"
        anchors.fill: parent
        scale: pressed ? 0.97 : 1
        Behavior on scale { NumberAnimation { duration: Style.quick } }
        Card { anchors.fill: parent; color: root.open || root.unlocking ? Style.card : "#f3f6fb" }
        Picture {
            objectName: "m_ChapterIcon"
            anchors.horizontalCenter: parent.horizontalCenter
            y: 24
            width: 372
            height: 300
            source: "UI/Levels/Chapter" + Math.min(root.chapter, 4)
            opacity: root.open ? 1 : 0.5
            SequentialAnimation on y {  // it floats
                running: root.open && Style.quick > 0
                loops: Animation.Infinite
                YAnimator { from: 24; to: 12; duration: 2000 + 200 * root.chapter; easing.type: Easing.InOutSine }
                YAnimator { from: 12; to: 24; duration: 2000 + 200 * root.chapter; easing.type: Easing.InOutSine }
            }
        }
        Label {
            objectName: "m_ChapterText"
            x: 28
            y: 336
            width: parent.width - 56
            height: 56
            alignment: Qt.AlignCenter
            fontSize: Style.heading
            bold: true
            bestFit: true
        }
        Label {
            objectName: "m_Description"
            x: 28
            y: 396
            width: parent.width - 56
            height: 150
            alignment: Qt.AlignHCenter | Qt.AlignTop
            bestFit: true
            color: Style.quietText
        }
        Rectangle {
            anchors { left: parent.left; right: parent.right; bottom: parent.bottom; margins: 28 }
            height: Style.touch
            radius: Style.radius
            color: root.open ? Style.accent : root.unlocking ? "#ffc930" : Style.disabled
            Row {
                anchors.centerIn: parent
                spacing: 12
                Picture {
                    id: lock
                    objectName: "m_LockImage"
                    anchors.verticalCenter: parent.verticalCenter
                    width: 48
                    height: 48
                    source: root.open ? "UI/Icon2/star-filled" : "UI/Icon2/lock"
                    color: root.open ? "#ffc930" : root.unlocking ? Style.text : Style.quietText
                    SequentialAnimation on rotation {
                        running: root.unlocking
                        loops: Animation.Infinite
                        onStopped: lock.rotation = 0
                        NumberAnimation { to: 15; duration: 200 }
                        NumberAnimation { to: 0; duration: 200 }
                        NumberAnimation { to: -15; duration: 200 }
                        NumberAnimation { to: 0; duration: 200 }
                    }
                }
                Label {
                    objectName: "m_ChapterStarNumber"
                    active: root.open
                    anchors.verticalCenter: parent.verticalCenter
                    fontSize: Style.heading
                    bold: true
                    color: "white"
                }
                Label {
                    objectName: "m_LockedText"
                    active: !root.open
                    anchors.verticalCenter: parent.verticalCenter
                    width: Math.min(implicitWidth, 270)
                    height: 48
                    bold: true
                    bestFit: true
                    color: root.unlocking ? Style.text : Style.quietText
                }
            }
        }
    }
}
