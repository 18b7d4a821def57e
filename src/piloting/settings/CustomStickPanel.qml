import QtQuick
import Ui

Widget {
    takesTouches: true
    Rectangle {
        anchors { fill: parent; margins: -2 * Style.touch }  // beside the safe area, too
        gradient: Gradient {
            GradientStop { position: 0; color: "#5b8fdc" }
            GradientStop { position: 1; color: "#cfe2fb" }
        }
    }

    // As large as the control that it stands for.
    component Handle: CustomDragHandlerBase {
        id: handle
        property string icon
        readonly property bool isHeld: picture.source === outlineSprite
        defaultSprite: icon
        outlineSprite: "UI/Icon2/arrows-move"
        background: picture
        Rectangle {
            anchors.fill: parent
            radius: width / 2
            color: handle.isHeld ? Style.accent : Style.glass
            border { width: 4; color: "white" }
        }
        Picture { id: picture; anchors.centerIn: parent; width: 64; height: 64 }
    }
    component Stick: Handle { sizeDelta: "300x300"; icon: "UI/Icon2/device-gamepad-2" }
    component Look: Handle { sizeDelta: "88x188"; icon: "UI/Icon2/camera" }
    component Fire: Handle { sizeDelta: "120x120"; icon: "UI/Icon2/bolt" }
    Stick { objectName: "m_LeftStickRect"; anchorMin: "0,0"; anchorMax: "0,0"; anchoredPosition: "260,260" }
    Stick { objectName: "m_RightStickRect"; anchorMin: "1,0"; anchorMax: "1,0"; anchoredPosition: "-260,260" }
    Look { objectName: "m_LeftLookUpOrDownBgRect"; anchorMin: "0,0"; anchorMax: "0,0"; anchoredPosition: "497,200" }
    Look { objectName: "m_RightLookUpOrDownBgRect"; anchorMin: "1,0"; anchorMax: "1,0"; anchoredPosition: "-497,200" }
    Fire { objectName: "m_LeftFireButtonRect"; anchorMin: "0,0"; anchorMax: "0,0"; anchoredPosition: "390,490" }
    Fire { objectName: "m_RightFireButtonRect"; anchorMin: "1,0"; anchorMax: "1,0"; anchoredPosition: "-390,490" }

    Card {
        anchors { horizontalCenter: parent.horizontalCenter; top: parent.top; topMargin: 40 }
        width: 960
        height: 232
        takesTouches: true
        Label {
            anchors { left: parent.left; right: parent.right; top: parent.top; margins: Style.space }
            height: 48
            text: "Settings.DragControls"
            alignment: Qt.AlignCenter
            bestFit: true
        }
        Row {
            anchors { horizontalCenter: parent.horizontalCenter; bottom: parent.bottom; bottomMargin: Style.space }
            spacing: Style.gap
            LabelButton { objectName: "m_CancelButton"; width: 280; kind: "secondary"; text: "90001" }
            LabelButton { objectName: "m_ResetButton"; width: 280; kind: "secondary"; text: "Settings.Reset" }
            LabelButton { objectName: "m_SaveButton"; width: 280; text: "30222" }
        }
    }
}
