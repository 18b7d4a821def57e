import QtQuick
import Ui

// What everything on the track does, on a strip that is dragged sideways.
Card {
    width: 1000
    height: 660
    takesTouches: true

    Label {
        anchors { horizontalCenter: parent.horizontalCenter; top: parent.top; topMargin: 36 }
        text: "22115"
        fontSize: Style.title
        bold: true
    }
    Label {
        anchors { horizontalCenter: parent.horizontalCenter; top: parent.top; topMargin: 104 }
        text: "22116"
        color: Style.quietText
    }
    Item {
        anchors { left: parent.left; right: parent.right; top: parent.top; margins: 28; topMargin: 168 }
        height: 340
        clip: true
        Widget {
            objectName: "OperateImageRectTransform"
            x: 0
            width: strip.width
            height: parent.height
            Row {
                id: strip
                spacing: Style.gap
                component Thing: Rectangle {
                    property string icon
                    property color tint
                    property alias text: label.text
                    width: 216
                    height: 340
                    radius: Style.radius
                    color: Style.sunken
                    Rectangle {
                        anchors { horizontalCenter: parent.horizontalCenter; top: parent.top; topMargin: 28 }
                        width: 132
                        height: 132
                        radius: width / 2
                        color: tint
                        Picture { anchors.centerIn: parent; width: 84; height: 84; source: icon }
                    }
                    Label {
                        id: label
                        anchors { left: parent.left; right: parent.right; bottom: parent.bottom; margins: 8; bottomMargin: 14 }
                        height: 142
                        alignment: Qt.AlignCenter
                        bestFit: true
                    }
                }
                Thing { icon: "UI/Icon2/star"; tint: "#ffb703"; text: "22117" }
                Thing { icon: "UI/Icon2/shield-check"; tint: "#3a86ff"; text: "22119" }
                Thing { icon: "UI/Icon2/battery"; tint: "#2fbf71"; text: "22121" }
                Thing { icon: "UI/Icon2/bomb"; tint: "#33384a"; text: "22122" }
                Thing { icon: "UI/Icon2/cube"; tint: "#e63946"; text: "22120" }
                Thing { icon: "UI/Icon2/sparkles"; tint: "#ff9f1c"; text: "22118" }
            }
        }
    }
    LabelButton {
        objectName: "cancelButton"
        anchors { horizontalCenter: parent.horizontalCenter; bottom: parent.bottom; bottomMargin: 32 }
        width: 320
        text: "22109"
    }
}
