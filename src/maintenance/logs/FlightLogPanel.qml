import QtQuick
import Forms
import Ui

Widget {
    id: root
    property string notice: "12311"  // why there is no list
    objectName: "m_FlightLogPanel"
    Label { text: "FlightLogs.Title"; fontSize: Style.heading; bold: true }
    Widget {
        anchors { fill: parent; topMargin: 64 }
        ScrollView {
            objectName: "m_FlightLogScrollView"
            active: root.notice === ""
            anchorMin: "0,0"
            anchorMax: "1,1"
            sizeDelta: "0x0"
            clip: true
            WidgetTemplate { FlightLogItem {} }
        }
        EmptyState { anchors.centerIn: parent; width: parent.width; visible: root.notice !== ""; icon: "UI/Icon2/route"; title: root.notice }
    }
}
