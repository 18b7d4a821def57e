import QtQuick
import Ui

Widget {
    takesTouches: true
    Ground {}

    Widget {
        objectName: "m_SafeAreaPanel"
        anchors.fill: parent
        BackButton { id: back }
        Label {
            anchors { left: back.right; leftMargin: Style.space; right: stores.left; rightMargin: Style.space }
            y: 32
            height: Style.touch
            text: "Shows.Title"
            fontSize: Style.title
            bold: true
            bestFit: true
        }
        ChoiceRow {
            id: stores
            anchors.horizontalCenter: parent.horizontalCenter
            y: 32
            ChoiceButton { objectName: "m_UniversalButton"; text: "Shows.Everyone" }
            ChoiceButton { objectName: "m_AuthorizeButton"; text: "Shows.MadeToOrder" }
            ChoiceButton { objectName: "m_ProgramButton"; text: "Shows.Own" }
        }
        IconButton { objectName: "m_RefreshButton"; anchors { right: parent.right; rightMargin: 48 } y: 32; icon: "UI/Icon2/refresh" }

        Label { objectName: "m_NetworkText"; active: false; anchors { left: parent.left; bottom: parent.bottom; leftMargin: 48; bottomMargin: 12 } fontSize: Style.small; color: Style.quietText }

        Widget {
            objectName: "m_ListArea"
            anchors { fill: parent; leftMargin: 40; rightMargin: 40; topMargin: 152 }
            ScrollView {
                objectName: "m_StoreScrollView"
                anchorMin: "0,0"
                anchorMax: "1,1"
                sizeDelta: "0x0"
                WidgetTemplate { StoreItem {} }
            }
            Widget {
                id: notice
                objectName: "m_NoticePanel"
                property string hint
                property string failure
                active: false
                anchors.centerIn: parent
                width: 900
                height: 400
                EmptyState { anchors.centerIn: parent; width: parent.width; visible: notice.failure === ""; icon: "UI/Icon2/sparkles"; title: "Shows.Empty"; hint: notice.hint }
                ErrorState {
                    anchors.centerIn: parent
                    width: parent.width
                    visible: notice.failure !== ""
                    title: notice.failure
                    LabelButton { objectName: "m_RetryButton"; text: "12329"; icon: "UI/Icon2/refresh" }
                }
            }
            Card {
                objectName: "m_RefreshingPanel"
                active: false
                anchors.centerIn: parent
                width: 160
                height: 160
                Spinner { anchors.centerIn: parent }
            }
        }
    }

    Widget {
        objectName: "m_GIFPanel"
        active: false
        anchors.fill: parent
        takesTouches: true
        Rectangle { anchors.fill: parent; color: Style.text }
        Picture { anchors.centerIn: parent; width: 240; height: 240; visible: !film.hasImage; source: "UI/Icon2/sparkles"; color: Style.quietText }
        RawImage { id: film; objectName: "m_GIFRawImage"; anchors { fill: parent; margins: 32 } preserveAspect: true }
        BackButton { objectName: "m_CloseGIFPanelButton" }
    }
    PlacementPanel { objectName: "m_PlacementPanel"; active: false; anchors.fill: parent }
}
