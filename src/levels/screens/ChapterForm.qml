import QtQuick
import Ui

Widget {
    id: form
    takesTouches: true
    LevelSea {}

    Widget {
        objectName: "m_SafeAreaPanel"
        anchors.fill: parent
        BackButton { id: back; background: Style.card }
        Label {
            anchors { left: back.right; leftMargin: Style.space; right: total.left; rightMargin: Style.space }
            y: 32
            height: Style.touch
            alignment: Qt.AlignLeft | Qt.AlignVCenter
            text: "Menu.Levels"
            fontSize: Style.title
            bold: true
            bestFit: true
        }
        StarCount { id: total; textName: "m_TotalStarNumberText"; anchors { right: parent.right; rightMargin: 48 } y: 32 }

        ScrollView {
            anchors { fill: parent; topMargin: 144 }
            horizontal: true
            vertical: false
            RowListBase {
                objectName: "m_ChapterItemParent"
                implicitWidth: Math.max(row.width + 2 * 48, form.width)
                implicitHeight: parent.height
                container: row
                row: ChapterItem {}
                Row { id: row; anchors.centerIn: parent; spacing: 36 }
            }
        }
    }
}
