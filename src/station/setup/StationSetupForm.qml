import QtQuick
import Forms
import Ui

Widget {
    id: form
    property bool empty: true
    takesTouches: true
    Ground {}

    Widget {
        objectName: "m_SafeAreaPanel"
        anchors.fill: parent
        BackButton { id: back }
        Label {
            anchors { left: back.right; leftMargin: Style.space; right: tools.left; rightMargin: Style.gap; verticalCenter: back.verticalCenter }
            height: Style.touch
            text: "Station.SetUpTitle"
            fontSize: Style.title
            bestFit: true
            bold: true
        }
        Row {
            id: tools
            anchors { right: parent.right; rightMargin: 48; top: back.top }
            spacing: Style.gap
            component Tool: LabelButton { width: 340; kind: "secondary" }
            Tool { objectName: "m_RescanButton"; icon: "UI/Icon2/refresh"; text: "Station.Rescan" }
            Tool { objectName: "m_StationBandButton"; icon: "UI/Icon2/antenna-bars-5"; text: "63208" }
            Tool { objectName: "m_UpgradeStationButton"; icon: "UI/Icon2/download"; text: "12221" }
        }
        EmptyState { anchors.centerIn: parent; visible: form.empty; width: 900; icon: "UI/Icon2/antenna-bars-5"; title: "63202"; hint: "Station.NoneHint" }
        ScrollView {
            id: view
            anchors { fill: parent; margins: 48; topMargin: 152; bottomMargin: 0 }
            fitsContent: true
            RowList { objectName: "m_StationItemsParent"; row: StationItem { width: view.width - 24 } }
        }
    }
    ModifyStationPanel { objectName: "m_ModifyStationPanel"; active: false }
}
