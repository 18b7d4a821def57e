import QtQuick
import Forms
import Ui

// The drones in a list, which slides away, and one of them to look at from all around.
Widget {
    id: form
    property bool showsList: true
    takesTouches: true
    Ground {}

    Widget {
        objectName: "m_DroneRawImage"
        anchors { fill: parent; leftMargin: form.showsList ? 760 : 0 }
        takesTouches: true
        WorldView {
            anchors.fill: parent
            Sun { eulerRotation: Qt.vector3d(-50, -30, 0); brightness: 0.75; castsShadow: false }
        }
    }

    Widget {
        objectName: "m_SafeAreaPanel"
        anchors.fill: parent
        Widget {
            objectName: "m_DeviceScrollViewRect"
            x: form.showsList ? 48 : -width - 48
            y: 152
            width: 664
            height: parent.height - y - 48
            Behavior on x { NumberAnimation { duration: Style.calm; easing.type: Easing.OutCubic } }
            Card { anchors.fill: parent; takesTouches: true }
            ScrollView {
                anchors { fill: parent; margins: Style.space }
                clip: true
                RowList { id: rows; objectName: "m_DeviceItemParent"; row: DeviceItem {} }
            }
            EmptyState {
                anchors.centerIn: parent
                width: parent.width - 2 * Style.space
                visible: rows.count === 0
                icon: "UI/Icon2/drone-off"
                title: "90019"
            }
            IconButton {
                objectName: "m_DeviceScrollViewArrowButton"
                anchors { left: parent.right; verticalCenter: parent.verticalCenter; leftMargin: form.showsList ? -24 : 96 }
                rotation: form.showsList ? 180 : 0
                icon: "UI/Icon2/chevron-right"
                background: Style.card
            }
        }
        BackButton { id: back }
        Label {
            anchors { left: back.right; leftMargin: Style.space; verticalCenter: back.verticalCenter }
            text: "Menu.Drones"
            fontSize: Style.title
            bold: true
        }
        Item {
            anchors { fill: parent; leftMargin: form.showsList ? 760 : 0 }
            InputField {
                objectName: "m_DroneNameInputField"
                anchors { horizontalCenter: parent.horizontalCenter; top: parent.top; topMargin: 32 }
                width: 600
                icon: "UI/Icon2/pencil"
                characterLimit: 24
            }
            DeviceSkillsPanel {
                objectName: "m_SkillsPanel"
                anchors { horizontalCenter: parent.horizontalCenter; bottom: buttons.top; bottomMargin: Style.space }
            }
            Row {
                id: buttons
                anchors { horizontalCenter: parent.horizontalCenter; bottom: parent.bottom; bottomMargin: 48 }
                spacing: Style.space
                LabelButton {
                    property bool connects: true  // links the drone, or else lets go of it
                    objectName: "m_FightOrUnfightButton"
                    width: 440
                    kind: connects ? "primary" : "secondary"
                    icon: connects ? "UI/Icon2/plug-connected" : "UI/Icon2/x"
                    text: connects ? "Common.Connect" : "Device.Disconnect"
                }
                LabelButton { objectName: "m_SkillsButton"; width: 320; kind: "secondary"; icon: "UI/Icon2/trophy"; text: "Device.Skills" }
            }
        }
        Widget {
            objectName: "m_TestPanel"
            active: false
            anchors { right: parent.right; top: parent.top; margins: 48; topMargin: 152 }
            width: 640
            height: log.height + 2 * Style.space
            Card { anchors.fill: parent; takesTouches: true }
            Column {
                id: log
                x: Style.space
                y: Style.space
                width: parent.width - 2 * x
                spacing: Style.gap
                Label { objectName: "m_NetDeviceText"; width: parent.width; fontSize: 24 }
                Label { objectName: "m_UdpPlaneText"; width: parent.width; fontSize: 33 }
                LabelButton { objectName: "m_MulticastLockButton"; kind: "secondary"; text: "Multicast lock" }
            }
        }
    }
}
