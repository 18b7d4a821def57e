import QtQuick
import Ui

// One thing about a drone: a value, or for what is just there and healthy a sign; red when it needs attention. What the
// user has switched off just says so.
Widget {
    id: root
    property alias icon: icon.source
    property alias title: title.text
    property string valueName
    property bool normal: true
    property bool off: false
    default property alias gauge: gauge.data

    Rectangle {
        anchors.fill: parent
        radius: Style.cardRadius
        color: root.normal ? Style.card : Style.dangerSoft
        border { width: 3; color: root.normal ? "transparent" : Style.danger }
    }
    Picture {
        id: icon
        anchors { left: parent.left; top: parent.top; margins: Style.space }
        width: 56
        height: 56
        color: root.off ? Style.quietText : root.normal ? Style.accent : Style.danger
    }
    Item { id: gauge; anchors { left: parent.left; top: parent.top; margins: 24 } }
    Label {
        objectName: root.valueName
        anchors { left: icon.right; right: parent.right; rightMargin: Style.space; verticalCenter: icon.verticalCenter }
        height: 56
        visible: root.valueName !== "" || root.off
        text: root.off ? "Settings.Off" : ""
        color: root.off ? Style.quietText : Style.text
        alignment: Qt.AlignRight | Qt.AlignVCenter
        fontSize: Style.heading
        bold: true
        bestFit: true
    }
    Picture {
        anchors { right: parent.right; rightMargin: Style.space; verticalCenter: icon.verticalCenter }
        width: Style.icon
        height: Style.icon
        visible: root.valueName === "" && !root.off
        source: root.normal ? "UI/Icon2/check" : "UI/Icon2/alert-triangle"
        color: root.normal ? Style.good : Style.danger
    }
    Label {
        id: title
        anchors { left: parent.left; right: parent.right; bottom: parent.bottom; margins: Style.space }
        height: 44
        bestFit: true
        color: Style.quietText
    }
}
