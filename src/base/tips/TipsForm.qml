import QtQuick
import Ui

Widget {
    id: form
    property bool inFlight: false
    property bool isAsked: false  // there is a dialog: information stands beside it, and warnings below
    property bool onlyBar: false  // an editor page covers all below the bar: nothing can lie over it
    property bool besidePage: false  // in a level such a page leaves 1112 at the right, of which the counters take 212
    readonly property real middle: besidePage ? width - 212 - 900 / 2 : width / 2
    readonly property real widest: besidePage ? 900 - 2 * Style.gap : 1200
    readonly property real besideDialog: (width - 1120) / 2 - 2 * Style.gap  // what a wide one leaves on each side
    WidgetTemplate {
        objectName: "m_TipItemTemplate"
        Widget {
            id: strip
            property int level: 1  // information, warning, serious warning
            readonly property bool isAtSide: parent !== null && parent.objectName.startsWith("m_Special")
            implicitWidth: Math.min(label.implicitWidth + 2 * Style.space, parent instanceof Column && form.isAsked ? form.besideDialog : form.widest)
            implicitHeight: form.onlyBar ? 62 : Math.max(Style.touch, label.implicitHeight + Style.gap)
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
        // In the bar there is room for the newest, between the name and the buttons; the others lie above the screen.
        x: form.isAsked ? Style.gap : form.middle - width / 2 - (form.onlyBar ? 225 : 0)
        y: form.onlyBar ? 66 - height : 140
        spacing: Style.gap
    }
    Widget {
        objectName: "m_ImportantTipsParent"
        // Free of the controls and the view ahead, or of the buttons at the lower edge of the menu.
        readonly property bool isAside: form.inFlight && !form.isAsked
        x: isAside ? 200 : form.middle - width / 2
        y: isAside ? 410 : form.height - (form.isAsked ? 196 : 340)
        width: isAside ? 460 : Math.min(900, form.widest)
        height: 110
    }
    // While the user programs they lie over the instruments, and leave the drone and the buttons below it free:
    // information grows upwards, warnings downwards from above.
    Widget { objectName: "m_SpecialTipsParent"; anchorMin: "1,1"; anchorMax: "1,1"; anchoredPosition: "-190,-250"; sizeDelta: "380x0" }
    Widget { objectName: "m_SpecialImportantTipsParent"; anchorMin: "1,1"; anchorMax: "1,1"; anchoredPosition: "-190,-200"; sizeDelta: "380x0" }
}
