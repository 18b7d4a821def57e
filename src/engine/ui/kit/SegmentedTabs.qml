import QtQuick
import Ui

// A strip of tabs of which one is chosen: SegmentedTabs { Tab { text: … } Tab { text: … } }
ToggleGroup {
    id: root
    default property alias tabs: row.data
    implicitWidth: row.implicitWidth + 12
    implicitHeight: Style.touch
    Rectangle {
        anchors.fill: parent
        radius: Style.radius
        color: Style.sunken
        border.width: 2
        border.color: Style.line
    }
    Row {
        id: row
        x: 6
        y: 6
        height: root.height - 12
        spacing: 6
    }
}
