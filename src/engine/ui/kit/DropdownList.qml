import QtQuick
import Ui

// The open list of a drop-down, over the whole screen so that a press elsewhere closes it. It opens upwards where there is
// no room below.
ButtonBase {
    id: root
    required property DropdownBase dropdown
    onClicked: dropdown.Hide()
    Card {
        readonly property point field: root.dropdown.mapToItem(root, 0, 0)
        readonly property real below: root.height - field.y - root.dropdown.height - Style.gap
        readonly property real above: field.y - Style.gap
        readonly property real wanted: Math.min(rows.height + 16, 6.5 * Style.touch)
        readonly property bool opensDown: below >= wanted || below >= above
        x: field.x
        y: opensDown ? field.y + root.dropdown.height + Style.gap / 2 : field.y - height - Style.gap / 2
        width: root.dropdown.width
        height: Math.min(wanted, opensDown ? below : above)
        radius: Style.radius
        takesTouches: true
        ScrollView {
            anchors { fill: parent; margins: 8 }
            Column {
                id: rows
                width: parent.width
                Repeater {
                    model: root.dropdown.options
                    ButtonBase {
                        id: row
                        required property int index
                        required property string modelData
                        readonly property bool isChosen: index === root.dropdown.value
                        width: rows.width
                        height: Style.touch
                        onClicked: root.dropdown.Pick(index)
                        Rectangle {
                            anchors.fill: parent
                            radius: Style.radius - 8
                            color: row.pressed || row.isChosen ? Style.accentSoft : "transparent"
                        }
                        Label {
                            anchors { fill: parent; leftMargin: Style.gap; rightMargin: Style.gap }
                            text: row.modelData
                            bold: row.isChosen
                            color: row.isChosen ? Style.accent : Style.text
                        }
                    }
                }
            }
        }
    }
}
