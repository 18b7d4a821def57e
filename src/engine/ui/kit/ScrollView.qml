import QtQuick
import Ui

ScrollViewBase {
    id: root
    default property alias contents: content.data
    content: content
    Widget {
        id: content
        anchorMin: root.vertical ? Qt.point(0, 1) : Qt.point(0, 0)
        anchorMax: root.horizontal ? Qt.point(0, 1) : Qt.point(1, 1)
        pivot: Qt.point(0, 1)
        implicitWidth: root.fitsContent ? childrenRect.width : 0
        implicitHeight: root.fitsContent ? childrenRect.height : 0
    }
    Rectangle {
        readonly property real length: root.vertical ? root.height : root.width
        readonly property real shown: Math.max(48, length * root.visiblePart)
        readonly property real start: (length - shown) * root.position
        visible: root.visiblePart < 0.999
        opacity: root.moving ? 0.9 : 0.35
        x: root.vertical ? root.width - 10 : start
        y: root.vertical ? start : root.height - 10
        width: root.vertical ? 8 : shown
        height: root.vertical ? shown : 8
        radius: 4
        color: Style.quietText
        Behavior on opacity { NumberAnimation { duration: Style.calm } }
    }
}
