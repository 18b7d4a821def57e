import QtQuick
import Forms
import Ui

Widget {
    component FirmwareCard: Card {
        property alias devicesIcon: group.devicesIcon
        width: parent.width
        height: group.height + 32
        FirmwareGroup { id: group; x: 48; y: 12; width: parent.width - x - 16 }
    }
    Column {
        anchors.horizontalCenter: parent.horizontalCenter
        y: 40
        width: Math.min(1400, parent.width)
        spacing: Style.space
        FirmwareCard { objectName: "m_PilotFirmwareGroup" }
        FirmwareCard { objectName: "m_UWBFirmwareGroup"; active: false; devicesIcon: "UI/Icon2/router" }
    }
}
