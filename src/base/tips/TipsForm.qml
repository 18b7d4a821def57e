import QtQuick
import Ui

Widget {
    WidgetTemplate {
        objectName: "m_TipItemTemplate"
        Widget {
            id: strip
            property int level: 1  // information, warning, serious warning
            implicitWidth: Math.min(label.implicitWidth + 2 * Style.space, 1200)
            implicitHeight: Math.max(Style.touch, label.implicitHeight + Style.gap)
            Rectangle {
                anchors.fill: parent
                radius: Math.min(height / 2, Style.cardRadius)
                color: ["", "#e61c2a40", Style.warning, Style.danger][strip.level]
            }
            Label {
                id: label
                objectName: "m_TipText"
                anchors { fill: parent; leftMargin: Style.space; rightMargin: Style.space }
                alignment: Qt.AlignCenter
                color: "white"
            }
        }
    }
    Column {
        objectName: "m_NormalTipsParent"
        anchors { horizontalCenter: parent.horizontalCenter; top: parent.top; topMargin: 140 }
        spacing: Style.gap
    }
    Widget { objectName: "m_ImportantTipsParent"; anchorMin: "0.5,0"; anchorMax: "0.5,0"; anchoredPosition: "0,220"; sizeDelta: "900x110" }
    // While the user programs: information grows upwards from below, warnings downwards from above.
    Widget { objectName: "m_SpecialTipsParent"; anchorMin: "1,0"; anchorMax: "1,0"; anchoredPosition: "-190,200"; sizeDelta: "380x0" }
    Widget { objectName: "m_SpecialImportantTipsParent"; anchorMin: "1,1"; anchorMax: "1,1"; anchoredPosition: "-190,-200"; sizeDelta: "380x0" }
}
