import QtQuick
import Ui

// A flight log on the drone, and on this device once it is downloaded.
Widget {
    id: root
    property int downloadMode: 0  // 0 only on the drone, 1 on its way, 2 here
    sizeDelta: "1256x120"
    ButtonBase {
        id: background
        objectName: "m_BackgroundButton"
        anchors.fill: parent
        Rectangle { anchors.fill: parent; radius: Style.radius; color: background.pressed ? Style.accentSoft : Style.sunken }
    }
    Column {
        anchors { left: parent.left; leftMargin: 24; right: button.left; rightMargin: Style.gap; verticalCenter: parent.verticalCenter }
        Label { objectName: "m_LogNameText"; width: parent.width; height: 44; bestFit: true }
        Label { objectName: "m_LogDateTimeText"; width: parent.width; height: 36; fontSize: Style.small; color: Style.quietText }
    }
    LabelButton {
        id: button
        objectName: "m_DownloadButton"
        anchors { right: parent.right; rightMargin: Style.gap; verticalCenter: parent.verticalCenter }
        width: 320
        kind: "secondary"
        interactable: root.downloadMode === 0
        icon: root.downloadMode === 2 ? "UI/Icon2/check" : "UI/Icon2/download"
        text: ["12305", "12312", "12334"][root.downloadMode]
    }
}
