import QtQuick
import Ui

// Everything about one drone, on dark ground, since its colours are bright.
Widget {
    id: root
    property bool ready: false
    property bool usesStations: false  // to find its place, in place of the mat
    property bool located: false
    property bool refreshing: false
    property bool lightOn: false
    property bool flying: false
    readonly property color good: "#2cbea0"
    readonly property color bad: "#f55555"
    width: 480
    height: column.implicitHeight + 56
    takesTouches: true

    component Fact: Item {
        property alias icon: icon.source
        property alias title: title.text
        property alias valueName: value.objectName
        width: column.width
        height: root.usesStations ? 40 : 52  // so that the panel ends above the console's buttons
        Picture { id: icon; anchors.verticalCenter: parent.verticalCenter; width: 36; height: 36; color: "#9fb3d1" }
        Label { id: title; anchors { left: icon.right; leftMargin: 12; verticalCenter: parent.verticalCenter } fontSize: Style.small; color: "#9fb3d1" }
        Label {
            id: value
            anchors { left: title.right; leftMargin: 12; right: parent.right; top: parent.top; bottom: parent.bottom }
            alignment: Qt.AlignRight | Qt.AlignVCenter
            fontSize: Style.small
            bestFit: true
            smallestSize: 18
            bold: true
            color: "white"
        }
    }
    component Action: GlassButton {
        width: (column.width - 12 * (actions.columns - 1)) / actions.columns
        glass: "#26ffffff"
    }

    Rectangle { anchors.fill: parent; radius: Style.cardRadius; color: "#1c2a40" }
    Column {
        id: column
        x: 28
        y: 28
        width: parent.width - 56
        spacing: 12
        Item {
            width: parent.width
            height: Style.touch
            Label {
                objectName: "m_PlaneIdText"
                anchors { left: parent.left; right: modify.left; rightMargin: 12; top: parent.top }
                height: 52
                fontSize: Style.title
                bestFit: true
                bold: true
                color: "white"
            }
            Label {
                objectName: "m_DetectText"
                anchors { left: parent.left; right: modify.left; bottom: parent.bottom }
                height: 34
                fontSize: Style.small
                color: root.ready ? "white" : root.bad
            }
            GlassButton { id: modify; objectName: "m_ModifyButton"; anchors.right: parent.right; glass: "#26ffffff"; icon: "UI/Icon2/pencil" }
        }
        BatteryStrip { width: parent.width; color: "#101c33" }
        Item {
            width: parent.width
            height: Style.touch
            Picture {
                id: place
                anchors.verticalCenter: parent.verticalCenter
                width: Style.icon
                height: Style.icon
                source: root.usesStations ? "UI/Icon2/antenna-bars-5" : "UI/Icon2/qrcode"
                color: root.located ? root.good : root.bad
            }
            Label {
                anchors { left: place.right; leftMargin: 12; right: locate.left; rightMargin: 12; top: parent.top; bottom: parent.bottom }
                text: "Formation.Positioning"
                fontSize: Style.small
                color: root.located ? "white" : root.bad
            }
            GlassButton {
                id: locate
                objectName: "m_LocationButton"
                anchors.right: parent.right
                visible: !root.located
                glass: "#26ffffff"
                icon: root.refreshing ? "" : "UI/Icon2/refresh"
                Spinner { anchors.centerIn: parent; width: Style.icon; height: Style.icon; visible: root.refreshing; color: "white" }
            }
        }
        Fact { icon: "UI/Icon2/movie"; title: "Formation.Show"; valueName: "m_DanceNameText" }
        Fact { icon: "UI/Icon2/tag"; title: "Settings.Firmware"; valueName: "m_FirmwareVersionText" }
        Fact { visible: root.usesStations; icon: "UI/Icon2/antenna-bars-5"; title: "Console.BaseStation"; valueName: "m_StationVersionText" }
        Grid {
            id: actions
            columns: root.usesStations ? 3 : 2
            spacing: 12
            Action { objectName: "m_StatusButton"; icon: "UI/Icon2/gauge"; labelName: "m_StatusButtonText"; text: "60027" }
            Action { objectName: "m_LightButton"; icon: "UI/Icon2/bulb"; text: "Formation.Light"; glass: root.lightOn ? Style.accent : "#26ffffff" }
            Action { objectName: "m_RebootButton"; icon: "UI/Icon2/power"; text: "Formation.Restart" }
            Action { objectName: "m_CalibrateButton"; icon: "UI/Icon2/rotate-3d"; text: "Settings.Calibrate" }
            Action { objectName: "m_MagnetometerButton"; icon: "UI/Icon2/compass"; text: "Drone.Compass"; visible: root.usesStations }
        }
        LabelButton {
            objectName: "m_TakeOffButton"
            width: parent.width
            icon: root.flying ? "UI/Icon2/plane-arrival" : "UI/Icon2/plane-departure"
            text: root.flying ? "90040" : "60032"
        }
    }
}
