import QtQuick
import Forms
import Ui

Widget {
    id: form
    property string listState: "loading"  // or "shown", "empty", "failed"
    property bool hasChosen: false
    takesTouches: true
    Ground {}

    Widget {
        objectName: "m_SafeAreaPanel"
        anchors.fill: parent
        BackButton { id: back }
        Label {
            anchors { left: back.right; leftMargin: Style.space; verticalCenter: back.verticalCenter }
            text: "Menu.News"
            fontSize: Style.title
            bold: true
        }

        Card {
            id: list
            anchors { left: parent.left; top: back.bottom; bottom: parent.bottom; margins: 48; topMargin: Style.space }
            width: 664
            ScrollView {
                objectName: "m_NoticeScrollView"
                active: form.listState === "shown"
                anchors { fill: parent; margins: Style.space }
                clip: true
                WidgetTemplate { NoticeItem {} }
            }
            Spinner { anchors.centerIn: parent; visible: form.listState === "loading" }
            EmptyState {
                anchors.centerIn: parent
                width: parent.width - 2 * Style.space
                visible: form.listState === "empty"
                icon: "UI/Icon2/bell"
                title: "News.Empty"
            }
            ErrorState {
                anchors.centerIn: parent
                width: parent.width - 2 * Style.space
                visible: form.listState === "failed"
                title: "90047"
                LabelButton { objectName: "m_RetryButton"; text: "12329"; icon: "UI/Icon2/refresh" }
            }
        }

        Card {
            anchors { left: list.right; leftMargin: Style.space; right: parent.right; rightMargin: 48; top: list.top; bottom: list.bottom }
            EmptyState { anchors.centerIn: parent; visible: !form.hasChosen; icon: "UI/Icon2/mail"; title: "News.Choose" }
            Widget {
                anchors.fill: parent
                visible: form.hasChosen
                Rectangle { id: head; width: parent.width; height: title.height + 2 * Style.space; radius: Style.cardRadius; color: Style.text }
                Rectangle { anchors { left: head.left; right: head.right; bottom: head.bottom } height: Style.cardRadius; color: head.color }
                Label {
                    id: title
                    objectName: "m_DetailTitleText"
                    anchors { left: head.left; right: head.right; verticalCenter: head.verticalCenter; leftMargin: 48; rightMargin: 48 }
                    fontSize: Style.heading
                    bold: true
                    color: Style.textOnAccent
                }
                ScrollView {
                    id: detail
                    objectName: "m_DetailScrollView"
                    anchors { left: parent.left; right: parent.right; top: head.bottom; bottom: parent.bottom; margins: 48; topMargin: Style.space; bottomMargin: Style.space }
                    clip: true
                    Label { objectName: "m_DetailContentText"; width: detail.width - Style.gap; lineSpacing: 1.2 }
                }
            }
        }
    }
}
