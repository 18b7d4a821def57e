import QtQuick
import Ui

// The three targets of a level and what has been collected for them.
Row {
    spacing: Style.gap
    Repeater {
        model: 3
        Rectangle {
            width: 176
            height: 60
            radius: height / 2
            color: Style.denseGlass
            Picture { x: 14; anchors.verticalCenter: parent.verticalCenter; width: 36; height: 36; source: "UI/Icon2/star"; color: "#ffc83d" }
            Label { id: target; objectName: "txt_target_score" + index; x: 56; height: parent.height; color: "white"; bold: true }
            Label { objectName: "txt_getted_score" + index; anchors { left: target.right; leftMargin: 6 } height: parent.height; color: "white"; fontSize: Style.small; bold: true }
            Rectangle {
                visible: pass.active
                anchors { horizontalCenter: parent.right; horizontalCenterOffset: -14; verticalCenter: parent.top; verticalCenterOffset: 8 }
                width: 36
                height: 36
                radius: 18
                color: Style.good
                Picture { id: pass; objectName: "image_pass" + index; anchors.centerIn: parent; width: 28; height: 28; source: "UI/Icon2/check" }
            }
        }
    }
}
