import QtQuick
import Forms
import Ui

Widget {
    id: root
    property string devicesIcon: "UI/Icon2/drone"
    width: parent ? parent.width : 0
    implicitHeight: rows.height
    component VersionRow: SettingRow {
        id: row
        property alias buttonName: button.objectName
        property alias action: button.text
        property bool usable: false
        LabelButton { id: button; width: 480; kind: row.usable ? "primary" : "secondary"; interactable: row.usable }
    }
    Column {
        id: rows
        width: parent.width
        VersionRow { objectName: "m_PilotFirmwareRow"; buttonName: "m_DownloadFirmwareButton"; icon: "UI/Icon2/device-sd-card"; title: "12303"; action: "12315" }
        VersionRow { objectName: "m_DeviceFirmwareRow"; buttonName: "m_UpgradeFirmwareButton"; icon: root.devicesIcon; action: "12308" }
    }
}
