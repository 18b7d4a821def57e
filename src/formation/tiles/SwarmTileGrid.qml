import QtQuick
import Ui

// The tiles of a swarm, as large as their number allows.
ScrollView {
    id: root
    fitsContent: true
    RowList {
        id: tiles
        objectName: "m_TileParent"
        readonly property int wanted: count <= 8 ? 4 : count <= 18 ? 6 : 8
        readonly property real tileWidth: (root.width - (columns - 1) * spacing) / columns
        readonly property int rows: Math.ceil(count / columns)
        readonly property real tileHeight: Math.max(128, Math.min(tileWidth * 0.8, (root.height - (rows - 1) * spacing) / rows))
        columns: Math.min(wanted, Math.floor((root.width + spacing) / (200 + spacing)))
        spacing: Style.gap
        row: FormationItem { width: tiles.tileWidth; height: tiles.tileHeight }
    }
}
