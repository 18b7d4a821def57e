import QtQuick
import Ui

// Shows how something goes, or a column of results, with up to three buttons.
Widget {
    id: root
    property string title
    property string message
    property int status: 0  // 0 working, 1 success, 2 failure
    property string planeId  // of the drone whose turn it is
    readonly property bool hasResults: results.count > 0
    anchors.fill: parent
    takesTouches: true
    Backdrop {}

    Card {
        anchors.centerIn: parent
        width: 1040
        height: content.implicitHeight + 96
        Column {
            id: content
            anchors { left: parent.left; right: parent.right; top: parent.top; margins: 48 }
            spacing: Style.space
            Label {
                width: parent.width
                text: root.title
                alignment: Qt.AlignCenter
                fontSize: Style.title
                bold: true
            }
            Item {
                width: parent.width
                height: 120
                visible: !root.hasResults
                Spinner { anchors.centerIn: parent; width: 112; height: 112; visible: root.status === 0 }
                Label { anchors.centerIn: parent; text: root.planeId; fontSize: Style.title; bold: true }
                Rectangle {
                    anchors.centerIn: parent
                    width: 112
                    height: 112
                    radius: 56
                    visible: root.status > 0
                    color: root.status === 1 ? Style.good : Style.danger
                    Picture {
                        anchors.centerIn: parent
                        width: 72
                        height: 72
                        source: root.status === 1 ? "UI/Icon2/check" : "UI/Icon2/alert-triangle"
                        color: Style.textOnAccent
                    }
                }
            }
            Label {
                width: parent.width
                visible: text !== ""
                text: root.message
                alignment: Qt.AlignCenter
                color: Style.quietText
            }
            RowList {
                id: results
                objectName: "m_CheckResultsParent"
                visible: root.hasResults
                spacing: 12
                row: Widget {
                    id: row
                    property bool success: false
                    implicitWidth: content.width
                    implicitHeight: 64
                    Rectangle { anchors.fill: parent; radius: Style.radius; color: row.success ? Style.sunken : Style.dangerSoft }
                    Picture {
                        id: mark
                        x: 20
                        anchors.verticalCenter: parent.verticalCenter
                        width: 40
                        height: 40
                        source: row.success ? "UI/Icon2/check" : "UI/Icon2/alert-triangle"
                        color: row.success ? Style.good : Style.danger
                    }
                    Label {
                        objectName: "m_Text"
                        anchors { left: mark.right; leftMargin: Style.gap; right: parent.right; rightMargin: 20; top: parent.top; bottom: parent.bottom }
                        bestFit: true
                        color: row.success ? Style.text : Style.danger
                    }
                }
            }
            Row {
                anchors.horizontalCenter: parent.horizontalCenter
                spacing: Style.gap
                LabelButton { objectName: "m_CancelButton"; width: 360; kind: "secondary" }
                LabelButton { objectName: "m_RetryButton"; width: 360; kind: "secondary" }
                LabelButton { objectName: "m_ConfirmButton"; width: 360 }
            }
        }
    }
}
