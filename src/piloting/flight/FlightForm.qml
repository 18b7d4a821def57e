import QtQuick
import Ui

PilotControls {
    scenery: [
        Picture { objectName: "m_CrossImage"; sizeDelta: "120x120" },
        Picture { objectName: "m_DamageImage"; anchors.fill: parent; color: "#b3f5333f" }
    ]
    rightColumn: CameraButtons {}
    notes: [
        Widget {
            objectName: "m_PlayerInfoRectTransform"
            width: 480
            height: 64
            Rectangle { anchors.fill: parent; radius: height / 2; color: "#a6101c33" }
            Picture { x: 20; anchors.verticalCenter: parent.verticalCenter; width: 36; height: 36; source: "UI/Icon2/heart"; color: "#ff8f8f" }
            Rectangle { x: 72; anchors.verticalCenter: parent.verticalCenter; width: 264; height: 20; radius: 10; color: "#59ffffff" }
            Picture { objectName: "m_HpVolumeImage"; x: 72; anchors.verticalCenter: parent.verticalCenter; width: 264; height: 20; color: "#ff5b5b" }
            Label { objectName: "m_HpVolumeText"; anchors { right: parent.right; rightMargin: 20; verticalCenter: parent.verticalCenter } color: "white"; fontSize: Style.small }
        },
        RecordingTime {}
    ]

    component FireButton: GlassButton {
        sizeDelta: "120x120"
        glass: "#bfdc2f3c"
        icon: "UI/Icon2/bolt"
    }
    FireButton { objectName: "m_LeftFireButton"; anchorMin: "0,0"; anchorMax: "0,0"; anchoredPosition: "390,490" }
    FireButton { objectName: "m_RightFireButton"; anchorMin: "1,0"; anchorMax: "1,0"; anchoredPosition: "-390,490" }

    SpecialMotionsPanel { objectName: "m_SpecialMotionsPanel"; anchors.fill: parent; active: false }
}
