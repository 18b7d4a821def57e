import QtQuick
import Ui

// Rows below each other, or in several columns: RowList { row: ListRow { } }
RowListBase {
    property alias columns: grid.columns
    property alias spacing: grid.spacing
    container: grid
    implicitWidth: grid.width
    implicitHeight: grid.height
    Grid {
        id: grid
        columns: 1
        spacing: Style.gap
    }
}
