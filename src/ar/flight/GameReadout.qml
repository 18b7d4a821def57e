import QtQuick
import Ui

// A number of a run beside its sign; with a title it says in words, too, what it is.
Rectangle {
    property alias icon: icon.source
    property alias iconColor: icon.color
    property alias labelName: label.objectName
    property alias title: title.text
    width: title.text ? 400 : 208
    height: 72
    radius: height / 2
    color: Style.denseGlass
    Picture { id: icon; x: 22; anchors.verticalCenter: parent.verticalCenter; width: 40; height: 40 }
    Label { id: title; x: 74; width: 190; height: parent.height; color: "white"; bestFit: true }
    Label { id: label; anchors { fill: parent; leftMargin: title.text ? 270 : 74 } color: "white"; fontSize: Style.heading; bold: true }
}
