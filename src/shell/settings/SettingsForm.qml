import QtQuick
import Forms
import Ui

Widget {
    ButtonBase {
        objectName: "m_BackgroundButton"
        anchors.fill: parent
        Backdrop {}
    }

    component TabButton: ButtonBase {
        id: tab
        property bool chosen: false
        property alias icon: icon.source
        property alias text: label.text
        readonly property color content: chosen ? Style.textOnAccent : Style.text
        width: 344
        height: 96
        Rectangle {
            anchors.fill: parent
            radius: Style.radius
            color: tab.chosen ? Style.accent : tab.pressed ? Style.accentSoft : "transparent"
        }
        Picture {
            id: icon
            x: 24
            anchors.verticalCenter: parent.verticalCenter
            width: Style.icon
            height: Style.icon
            color: tab.chosen ? Style.textOnAccent : Style.accent
        }
        Label { id: label; anchors { left: icon.right; leftMargin: 20; verticalCenter: parent.verticalCenter } color: tab.content; bold: true }
    }
    component Page: Widget {
        property alias title: title.text
        default property alias contents: contents.data
        anchors.fill: parent
        Label { id: title; height: Style.touch; alignment: Qt.AlignVCenter; fontSize: Style.title; bold: true }
        Item { id: contents; anchors { fill: parent; topMargin: Style.touch + Style.gap } }
    }

    Widget {
        objectName: "m_SafeAreaPanel"
        anchors.fill: parent
        Card {
            anchors.centerIn: parent
            width: Math.min(1760, parent.width - 80)
            height: parent.height - 80
            takesTouches: true
            Rectangle { x: 408; y: Style.space; width: 2; height: parent.height - 2 * y; color: Style.line }
            Label { x: 56; y: Style.space; height: Style.touch; text: "Settings.Title"; alignment: Qt.AlignVCenter; fontSize: Style.title; bold: true }
            Column {
                x: Style.space
                y: Style.space + Style.touch + Style.gap
                spacing: 8
                TabButton { objectName: "m_VideoButton"; icon: "UI/Icon2/video"; text: "Settings.Video"; chosen: true }
                TabButton { objectName: "m_ControlButton"; icon: "UI/Icon2/device-gamepad-2"; text: "Settings.Controls" }
                TabButton { objectName: "m_SystemButton"; icon: "UI/Icon2/settings"; text: "Settings.System" }
                TabButton { objectName: "m_FirmwareButton"; icon: "UI/Icon2/cpu"; text: "Settings.Firmware" }
                TabButton { objectName: "m_ConsoleButton"; icon: "UI/Icon2/terminal-2"; text: "Settings.Console" }
            }
            LabelButton {
                objectName: "m_DeviceShutDownButton"
                anchors { left: parent.left; bottom: parent.bottom; margins: Style.space }
                width: 344
                kind: "secondary"
                icon: "UI/Icon2/power"
                text: "12017"
                fontSize: Style.small
            }
            Widget {
                anchors { fill: parent; leftMargin: 448; rightMargin: 24; topMargin: Style.space; bottomMargin: 24 }
                Page { objectName: "m_VideoPanel"; title: "Settings.Video"; VideoPanel { anchors.fill: parent } }
                Page { objectName: "m_ControlPanel"; active: false; title: "Settings.Controls"; ControlPanel { anchors.fill: parent } }
                Page { objectName: "m_SystemPanel"; active: false; title: "Settings.System"; SystemPanel { anchors.fill: parent } }
                Page {
                    objectName: "m_FirmwarePanel"
                    active: false
                    title: "Settings.Firmware"
                    FirmwarePanel { anchors.fill: parent }
                }
                Page {
                    objectName: "m_ConsolePanel"
                    active: false
                    title: "Settings.Console"
                    ConsolePanel { anchors { fill: parent; rightMargin: Style.space } }
                }
            }
            IconButton {
                objectName: "m_CloseButton"
                anchors { right: parent.right; top: parent.top; margins: 28 }
                icon: "UI/Icon2/x"
            }
        }
        CustomStickPanel { objectName: "m_CustomStickPanel"; anchors.fill: parent; active: false }
    }
    ChangeLanguagePanel { objectName: "m_ChangeLanguagePanel"; active: false }
    ModifyAPWiFiPanel { objectName: "m_ModifyAPWiFiPanel"; active: false }
    DeregistrationPanel { objectName: "m_DeregistrationPanel"; active: false }
}
