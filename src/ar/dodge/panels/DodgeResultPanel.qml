import QtQuick
import Ui

// With up to three stars.
GameResultPanel {
    cardHeight: 620
    Row {
        anchors.horizontalCenter: parent.horizontalCenter
        y: 64
        spacing: Style.space
        component Star: Item {
            property string name
            property int place
            property real size: 112
            width: 152
            height: 196
            Picture { anchors { horizontalCenter: parent.horizontalCenter; bottom: parent.bottom; bottomMargin: 48 } width: size; height: size; source: "UI/Icon2/star"; color: Style.line }
            Picture { objectName: name; anchors { horizontalCenter: parent.horizontalCenter; bottom: parent.bottom; bottomMargin: 48 } width: size; height: size; source: "UI/Icon2/star"; color: "#ffb703" }
            Label { objectName: "endRewardScore_txt" + place; anchors { horizontalCenter: parent.horizontalCenter; bottom: parent.bottom } text: "+100"; color: Style.good; bold: true }
        }
        Star { name: "StarLeftBackground"; place: 1 }
        Star { name: "StarCenterBackground"; place: 0; size: 144 }
        Star { name: "StarRightBackground"; place: 2 }
    }

    DodgeTargets { anchors.horizontalCenter: parent.horizontalCenter; y: 284 }

    Row {
        anchors.horizontalCenter: parent.horizontalCenter
        y: 372
        height: 88
        spacing: Style.gap
        Label { anchors.verticalCenter: parent.verticalCenter; text: "22108"; color: Style.quietText }
        Label { objectName: "txt_final_score"; anchors.verticalCenter: parent.verticalCenter; fontSize: Style.display; bold: true }
        Label { objectName: "end_reward_score_txt"; anchors.verticalCenter: parent.verticalCenter; fontSize: Style.heading; bold: true; color: Style.good }
        Badge { objectName: "History_txt"; anchors.verticalCenter: parent.verticalCenter; height: 52; text: "22123"; color: "#d97706" }
    }
}
