import QtQuick
import QtQuick.Shapes
import Ui

// Lies over the controls of a piloting screen and takes the place of those that the screen hides for it.
Widget {
    id: root
    readonly property color glass: "#a6101c33"
    readonly property real margin: Style.gap * 1.5

    component Hint: Rectangle {
        property alias text: hint.text
        property alias labelName: hint.objectName
        width: hint.width + 2 * Style.space
        height: 72
        radius: height / 2
        color: root.glass
        Label { id: hint; anchors.centerIn: parent; color: "white" }
    }
    component Arrow: Picture { width: 96; height: 96; opacity: 0.3 }

    GlassButton { objectName: "m_QuitButton"; x: root.margin; y: root.margin; icon: "UI/Icon2/arrow-left"; text: "Flight.Back" }

    Widget {
        objectName: "m_LineWalkingPanel"
        anchors.fill: parent
        active: false
        Hint { anchors { left: run.right; leftMargin: Style.gap; verticalCenter: run.verticalCenter } labelName: "m_TipsText" }
        GlassButton {
            id: run
            property bool running: false
            objectName: "m_PlayPauseButton"
            x: root.margin
            y: 156
            width: 128
            height: 128
            glass: running ? "#bfdc2f3c" : Style.accent
            icon: running ? "UI/Icon2/player-pause" : "UI/Icon2/player-play"
        }
        GlassButton {
            property bool black: false
            objectName: "m_LineColorSwitchButton"
            x: root.margin
            y: 300
            glass: black ? "#d9ffffff" : root.glass
            content: black ? "black" : "white"
            icon: "UI/Icon2/route"
            text: "Flight.Line"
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
        Arrow { objectName: "m_ForwardArrowImage"; anchors { horizontalCenter: parent.horizontalCenter; top: parent.top; margins: 24 } source: "UI/Icon2/arrow-up" }
        Arrow { objectName: "m_BackArrowImage"; anchors { horizontalCenter: parent.horizontalCenter; bottom: parent.bottom; margins: 24 } source: "UI/Icon2/arrow-down" }
        Arrow { objectName: "m_LeftArrowImage"; anchors { verticalCenter: parent.verticalCenter; left: parent.left; margins: 24 } source: "UI/Icon2/arrow-left" }
        Arrow { objectName: "m_RightArrowImage"; anchors { verticalCenter: parent.verticalCenter; right: parent.right; margins: 24 } source: "UI/Icon2/arrow-right" }
    }
}
