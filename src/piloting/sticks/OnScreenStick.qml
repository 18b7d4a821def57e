import QtQuick
import Forms
import Ui

OnScreenStickBase {
    sizeDelta: "300x300"
    movementRange: 100
    thumb: thumb

    component Direction: Picture {
        width: 40
        height: 40
        color: "#ccfffffe"
        visible: source !== ""
    }
    Rectangle {
        anchors.fill: parent
        radius: width / 2
        color: "#73101c33"
        border { width: 3; color: "#59ffffff" }
    }
    Direction { objectName: "m_StickImages0"; anchors { horizontalCenter: parent.horizontalCenter; top: parent.top; topMargin: 14 } }
    Direction { objectName: "m_StickImages1"; anchors { horizontalCenter: parent.horizontalCenter; bottom: parent.bottom; bottomMargin: 14 } }
    Direction { objectName: "m_StickImages2"; anchors { verticalCenter: parent.verticalCenter; left: parent.left; leftMargin: 14 } }
    Direction { objectName: "m_StickImages3"; anchors { verticalCenter: parent.verticalCenter; right: parent.right; rightMargin: 14 } }
    Widget {
        id: thumb
        sizeDelta: "132x132"
        Rectangle {
            anchors.fill: parent
            radius: width / 2
            color: "white"
            border { width: 4; color: Style.accent }
        }
    }
}
