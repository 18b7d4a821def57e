import QtQuick
import Ui

Widget {
    objectName: "m_PlayerInfoRectTransform"
    width: 480
    height: 64
    Rectangle { anchors.fill: parent; radius: height / 2; color: Style.glass }
    Picture { x: 20; anchors.verticalCenter: parent.verticalCenter; width: 36; height: 36; source: "UI/Icon2/heart"; color: "#ff8f8f" }
    Rectangle { x: 72; anchors.verticalCenter: parent.verticalCenter; width: parent.width - 216; height: 20; radius: 10; color: "#59ffffff" }
    Picture { objectName: "m_HpVolumeImage"; x: 72; anchors.verticalCenter: parent.verticalCenter; width: parent.width - 216; height: 20; color: "#ff5b5b" }
    Label { objectName: "m_HpVolumeText"; anchors { right: parent.right; rightMargin: 20; verticalCenter: parent.verticalCenter } color: "white"; fontSize: Style.small }
}
