import QtQuick
import Forms
import Ui

Widget {
    Card {
        anchors.horizontalCenter: parent.horizontalCenter
        y: 40
        width: Math.min(1400, parent.width)
        height: groups.height + 56
        Column {
            id: groups
            x: 48
            y: 28
            width: parent.width - x
            FirmwareGroup { objectName: "m_PilotFirmwareGroup" }
            FirmwareGroup { objectName: "m_UWBFirmwareGroup"; active: false; devicesIcon: "UI/Icon2/router" }
        }
    }
}
