import QtQuick
import Ui

// Time, score and targets above the track, and the big boom beside the right thumb.
Widget {
    Picture { objectName: "m_DodgeDamageImage"; anchors.fill: parent; color: "#8cf5333f" }

    Column {
        anchors { horizontalCenter: parent.horizontalCenter; top: parent.top; topMargin: 152 }
        spacing: 12
        Row {
            anchors.horizontalCenter: parent.horizontalCenter
            spacing: Style.gap
            GameReadout { icon: "UI/Icon2/clock"; labelName: "txt_time_countdown" }
            GameReadout { icon: "UI/Icon2/trophy"; iconColor: "#ffc83d"; labelName: "txt_total_score" }
        }
        DodgeTargets { anchors.horizontalCenter: parent.horizontalCenter }
    }

    component Change: Label {
        anchors { horizontalCenter: parent.horizontalCenter; top: parent.top; topMargin: 320 }
        fontSize: Style.display
        bold: true
    }
    Change { objectName: "txt_add_score"; text: "+10"; color: "#35f652" }
    Change { objectName: "txt_reduce_score"; text: "−10"; color: "#ff6b6b" }

    Widget {
        objectName: "Image_Combo"
        anchors { left: parent.left; leftMargin: 440; top: parent.top; topMargin: 340 }
        width: 200
        height: 96
        Rectangle { anchors.fill: parent; radius: Style.radius; color: "#e6ff9f1c"; rotation: -4 }
        Row {
            anchors.centerIn: parent
            spacing: 8
            rotation: -4
            Picture { anchors.verticalCenter: parent.verticalCenter; width: 48; height: 48; source: "UI/Icon2/star" }
            Label { anchors.verticalCenter: parent.verticalCenter; text: "×"; color: "white"; fontSize: Style.title; bold: true }
            Label { objectName: "m_ComboText"; color: "white"; fontSize: Style.display; bold: true; anchors.verticalCenter: parent.verticalCenter }
        }
    }

    Widget {
        objectName: "m_SafeAreaPanel"
        anchors.fill: parent
        ButtonBase {
            id: boom
            objectName: "button_bigBoom"
            anchors { right: parent.right; rightMargin: 440; bottom: parent.bottom; bottomMargin: 328 }
            width: 152
            height: 152
            Rectangle {  // it glows while it may be pressed
                objectName: "UI_VFX_effect"
                anchors.centerIn: parent
                width: parent.width + 24
                height: width
                radius: width / 2
                visible: boom.interactable
                color: "#66ff9f1c"
                SequentialAnimation on scale {
                    running: boom.interactable && boom.visible
                    loops: Animation.Infinite
                    NumberAnimation { to: 1.12; duration: 400 }
                    NumberAnimation { to: 1; duration: 400 }
                }
            }
            Rectangle { anchors.fill: parent; radius: width / 2; color: boom.interactable ? (boom.pressed ? "#d97706" : "#ff9f1c") : Style.denseGlass }
            Picture {
                anchors.centerIn: parent
                width: 92
                height: 92
                source: "UI/Icon2/bomb"
                color: "#4dffffff"
            }
            Picture {
                objectName: "Image_bigBoom"
                anchors.centerIn: parent
                width: 92
                height: 92
                source: "UI/Icon2/bomb"
                fillDirection: Picture.BottomToTop
            }
        }
    }
}
