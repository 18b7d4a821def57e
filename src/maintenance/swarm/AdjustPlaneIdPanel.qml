import QtQuick
import Ui

// The numbers of the drones, and what became of the latest change.
Widget {
    id: root
    RowList {
        id: tiles
        objectName: "m_QRItemsParent"
        readonly property int rows: Math.max(1, Math.ceil(count / columns))
        readonly property real room: root.height - 104 - 28
        columns: count <= 8 ? 4 : 5
        row: Widget {
            id: tile
            property bool succeeded: false
            property bool failed: false
            readonly property bool hasResult: succeeded || failed
            width: (root.width - (tiles.columns - 1) * tiles.spacing) / tiles.columns
            height: Math.min(240, (tiles.room - (tiles.rows - 1) * tiles.spacing) / tiles.rows)
            Rectangle {
                anchors.fill: parent
                radius: Style.radius
                color: tile.succeeded ? Style.good : tile.failed ? Style.danger : Style.card
                border.width: tile.hasResult ? 0 : 2
                border.color: Style.line
            }
            Picture {
                anchors { right: parent.right; top: parent.top; margins: 16 }
                width: Style.icon
                height: Style.icon
                source: tile.succeeded ? "UI/Icon2/check" : tile.failed ? "UI/Icon2/alert-triangle" : "UI/Icon2/drone"
                color: tile.hasResult ? Style.textOnAccent : Style.track
            }
            Label {
                objectName: "m_PlaneIdText"
                anchors.fill: parent
                alignment: Qt.AlignCenter
                fontSize: tile.height > 160 ? 96 : Style.display
                bold: true
                color: tile.hasResult ? Style.textOnAccent : Style.text
            }
        }
    }
    EmptyState {
        objectName: "m_NoDronesPanel"
        anchors.centerIn: parent
        width: 900
        active: false
        icon: "UI/Icon2/drone-off"
        title: "60001"
        hint: "Formation.JoinWiFi"
    }
    LabelButton {
        objectName: "m_RandomIdButton"
        anchors { right: parent.right; bottom: parent.bottom }
        width: 460
        height: 104
        icon: "UI/Icon2/refresh"
        text: "62303"
    }
}
