import QtQuick
import Ui

// A balloon of each color with its target and the points so far.
Row {
    id: root
    property bool showsReward: false
    spacing: Style.gap
    Repeater {
        model: ["#ff2400", "#fff000", "#55fa35"]
        Rectangle {
            width: 224
            height: 68
            radius: height / 2
            color: Style.denseGlass
            border { width: 3; color: reward.active ? "#35f652" : "transparent" }
            Picture { x: 16; anchors.verticalCenter: parent.verticalCenter; width: 44; height: 44; source: "UI/Icon2/balloon"; color: modelData }
            Label { id: target; objectName: "txt_target_score" + index; x: 64; height: parent.height; color: "white"; bold: true }
            Label { objectName: "txt_getted_score" + index; anchors { left: target.right; leftMargin: 8 } height: parent.height; color: "white"; bold: true }
            Item {
                visible: root.showsReward
                anchors { top: parent.bottom; horizontalCenter: parent.horizontalCenter }
                height: 44
                Label { id: reward; objectName: "endRewardScore_txt" + index; anchors.centerIn: parent; text: "+100"; color: Style.good; bold: true }
            }
        }
    }
}
