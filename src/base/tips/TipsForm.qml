import QtQuick
import Ui

Widget {
    id: form
    property bool inFlight: false  // then warnings leave the controls and the view ahead free
    property bool isAsked: false   // then they leave the dialog free, else the buttons at the lower edge of the menu
    WidgetTemplate {
        objectName: "m_TipItemTemplate"
        Widget {
            id: strip
            property int level: 1  // information, warning, serious warning
            readonly property bool isAtSide: parent !== null && parent.objectName.startsWith("m_Special")
            implicitWidth: Math.min(label.implicitWidth + 2 * Style.space, 1200)
            implicitHeight: Math.max(Style.touch, label.implicitHeight + Style.gap)
            anchors.horizontalCenter: parent instanceof Column ? parent.horizontalCenter : undefined
            Rectangle {
                anchors.fill: parent
                radius: Math.min(height / 2, Style.cardRadius)
                color: ["", Style.text, Style.warning, Style.danger][strip.level]
            }
            Label {
                id: label
                objectName: "m_TipText"
                anchors { fill: parent; margins: Style.gap / 2; leftMargin: Style.space; rightMargin: Style.space }
                alignment: Qt.AlignCenter
                bestFit: strip.isAtSide || form.inFlight && strip.level > 1
                color: "white"
            }
        }
    }
    Column {
        objectName: "m_NormalTipsParent"
        anchors { horizontalCenter: parent.horizontalCenter; top: parent.top; topMargin: 140 }
        spacing: Style.gap
    }
    Widget {
        objectName: "m_ImportantTipsParent"
        x: form.inFlight ? 200 : (form.width - width) / 2
        y: form.inFlight ? 410 : form.height - (form.isAsked ? 196 : 340)
        width: form.inFlight ? 460 : 900
        height: 110
    }
    // While the user programs they lie over the instruments, and leave the drone and the buttons below it free:
    // information grows upwards, warnings downwards from above.
    Widget { objectName: "m_SpecialTipsParent"; anchorMin: "1,1"; anchorMax: "1,1"; anchoredPosition: "-190,-250"; sizeDelta: "380x0" }
    Widget { objectName: "m_SpecialImportantTipsParent"; anchorMin: "1,1"; anchorMax: "1,1"; anchoredPosition: "-190,-200"; sizeDelta: "380x0" }
}
