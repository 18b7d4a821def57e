import QtQuick

// There is one for each thumb.
GlassButton {
    property string side
    readonly property int corner: side === "Left" ? 0 : 1
    objectName: "m_" + side + "FireButton"
    sizeDelta: "120x120"
    anchorMin: Qt.point(corner, 0)
    anchorMax: Qt.point(corner, 0)
    anchoredPosition: Qt.point(corner === 0 ? 390 : -390, 490)
    glass: "#bfdc2f3c"
    icon: "UI/Icon2/bolt"
}
