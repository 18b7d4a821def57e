import QtQuick
import Ui

// A cloud that crosses its parent from right to left, over and over.
Picture {
    id: cloud
    readonly property real way: parent ? parent.width : 0
    property real start  // part of the way that lies behind it at first
    property int duration
    source: "UI/Loading/Cloud"
    height: width / 2
    SequentialAnimation on x {
        running: cloud.visible && cloud.way > 0
        XAnimator { from: cloud.way * (1 - cloud.start); to: -cloud.width; duration: cloud.duration * (1 - cloud.start) }
        XAnimator { from: cloud.way; to: -cloud.width; duration: cloud.duration; loops: Animation.Infinite }
    }
}
