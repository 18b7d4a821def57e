import QtQuick
import Ui

// One line of a list: an icon, a title with a note under it, and a value at its end.
ButtonBase {
    id: root
    property alias icon: icon.source
    property alias title: title.text
    property alias note: note.text
    property alias value: value.text
    property bool opens: false  // another screen or panel
    implicitWidth: 800
    implicitHeight: 104
    Rectangle {
        anchors.fill: parent
        radius: Style.radius
        color: root.pressed ? Style.accentSoft : Style.sunken
    }
    Picture {
        id: icon
        anchors { left: parent.left; leftMargin: 24; verticalCenter: parent.verticalCenter }
        width: source === "" ? 0 : Style.icon
        height: Style.icon
        visible: source !== ""
        color: root.interactableInHierarchy ? Style.accent : Style.disabledText
    }
    Column {
        anchors {
            left: icon.right; leftMargin: icon.visible ? 24 : 0
            right: value.left; rightMargin: Style.gap
            verticalCenter: parent.verticalCenter
        }
        Label {
            id: title
            objectName: "m_TitleText"
            width: parent.width
            color: root.interactableInHierarchy ? Style.text : Style.disabledText
        }
        Label {
            id: note
            objectName: "m_NoteText"
            width: parent.width
            visible: text !== ""
            fontSize: Style.small
            color: root.interactableInHierarchy ? Style.quietText : Style.disabledText
        }
    }
    Label {
        id: value
        objectName: "m_ValueText"
        anchors { right: arrow.left; rightMargin: arrow.visible ? 8 : 24; verticalCenter: parent.verticalCenter }
        color: Style.quietText
    }
    Picture {
        id: arrow
        anchors { right: parent.right; rightMargin: visible ? 20 : 0; verticalCenter: parent.verticalCenter }
        width: visible ? 36 : 0
        height: 36
        visible: root.opens
        source: "UI/Icon2/chevron-right"
        color: Style.quietText
    }
}
