import QtQuick
import QtQuick.Shapes
import Ui

// Lies over the controls of a piloting screen and takes the place of those that the screen hides for it.
Widget {
    id: root
    readonly property real margin: Style.gap * 1.5

    component Hint: Rectangle {
        property alias text: hint.text
        width: hint.width + 2 * Style.space
        height: 72
        radius: height / 2
        color: Style.glass
        Label { id: hint; anchors.centerIn: parent; color: "white" }
    }
    component Arrow: Picture { width: 96; height: 96; opacity: 0.3 }

    component FollowingPanel: Widget {
        id: panel
        property bool following: false
        property bool sees: false
        anchors.fill: parent
        active: false
        GlassButton {
            id: run
            objectName: "m_PlayPauseButton"
            x: root.margin
            y: 156
            width: 128
            height: 128
            glass: panel.following ? "#bfdc2f3c" : Style.accent
            icon: panel.following ? "UI/Icon2/player-pause" : "UI/Icon2/player-play"
        }
        Hint {
            anchors { left: run.right; leftMargin: Style.gap; verticalCenter: run.verticalCenter }
            text: panel.sees ? "50021" : "50020"
        }
    }

    GlassButton { objectName: "m_QuitButton"; x: root.margin; y: root.margin; icon: "UI/Icon2/arrow-left"; text: "Flight.Back" }

    FollowingPanel {
        objectName: "m_LineWalkingPanel"
        sees: following
        GlassButton {
            property bool black: false
            objectName: "m_LineColorSwitchButton"
            x: root.margin
            y: 300
            glass: black ? "#d9ffffff" : Style.glass
            content: black ? "black" : "white"
            icon: "UI/Icon2/route"
            text: "Flight.Line"
        }
    }
    FollowingPanel {
        id: tracking
        objectName: "m_TrackingPanel"
        Widget {
            objectName: "m_OuterFrameImage"
            sizeDelta: "160x160"
            Rectangle {
                objectName: "m_InnerFrameImage"
                anchors.fill: parent
                radius: Style.radius
                color: "transparent"
                border { width: 6; color: !tracking.following ? "white" : tracking.sees ? Style.lit : "#f55555" }
            }
        }
    }
    Widget {
        objectName: "m_CalibrationPanel"
        sizeDelta: "240x240"
        active: false
        Rectangle { anchors.fill: parent; radius: Style.radius; color: "#33101c33"; border { width: 4; color: "white" } }
        Hint { anchors { horizontalCenter: parent.horizontalCenter; top: parent.bottom; topMargin: Style.space } text: "50022" }
    }
    Widget {
        id: field
        objectName: "m_FlipPanel"
        sizeDelta: "600x400"
        active: false
        Shape {
            anchors.fill: parent
            ShapePath {
                fillColor: "#33101c33"
                strokeColor: "white"
                strokeWidth: 4
                strokeStyle: ShapePath.DashLine
                dashPattern: [3, 3]
                PathPolyline {
                    path: [Qt.point(0, 0), Qt.point(field.width, 0), Qt.point(field.width, field.height), Qt.point(0, field.height), Qt.point(0, 0)]
                }
            }
        }
        Rectangle {
            anchors.centerIn: parent
            width: 336
            height: 128
            radius: Style.radius
            color: Style.glass
            Label {
                anchors { fill: parent; margins: Style.gap }
                text: "Flight.LongSwipe"
                alignment: Qt.AlignCenter
                bestFit: true
                color: "white"
            }
        }
        Arrow { objectName: "m_ForwardArrowImage"; anchors { horizontalCenter: parent.horizontalCenter; top: parent.top; margins: 24 } source: "UI/Icon2/arrow-up" }
        Arrow { objectName: "m_BackArrowImage"; anchors { horizontalCenter: parent.horizontalCenter; bottom: parent.bottom; margins: 24 } source: "UI/Icon2/arrow-down" }
        Arrow { objectName: "m_LeftArrowImage"; anchors { verticalCenter: parent.verticalCenter; left: parent.left; margins: 24 } source: "UI/Icon2/arrow-left" }
        Arrow { objectName: "m_RightArrowImage"; anchors { verticalCenter: parent.verticalCenter; right: parent.right; margins: 24 } source: "UI/Icon2/arrow-right" }
    }
}
