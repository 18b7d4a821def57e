import QtQuick
import Ui

Widget {
    takesTouches: true
    Ground {}

    Widget {
        objectName: "m_SafeAreaPanel"
        anchors.fill: parent
        BackButton {}
        ChoiceRow {
            id: pages
            anchors.horizontalCenter: parent.horizontalCenter
            y: 32
            ChoiceButton { objectName: "m_AerialButton"; text: "Gallery.Videos" }
            ChoiceButton { objectName: "m_BattleButton"; text: "Common.Battle" }
            ChoiceButton { objectName: "m_PictureButton"; text: "Gallery.Photos" }
        }
        Widget {
            id: source
            objectName: "m_SourcePanel"
            property bool onDrone: false
            anchors { left: parent.left; leftMargin: 168; right: pages.left; rightMargin: Style.space }
            y: 32
            height: Style.touch
            Picture {
                id: place
                anchors.verticalCenter: parent.verticalCenter
                width: Style.icon
                height: Style.icon
                source: source.onDrone ? "UI/Icon2/drone" : "UI/Icon2/device-mobile"
                color: Style.quietText
            }
            component Place: Label {
                anchors { left: place.right; leftMargin: Style.gap; right: parent.right; verticalCenter: parent.verticalCenter }
                height: parent.height
                bestFit: true
                color: Style.quietText
            }
            Place { visible: source.onDrone; text: "Gallery.OnDrone" }
            Place { visible: !source.onDrone; text: "Gallery.OnDevice" }
        }
        Label {
            anchors { left: pages.right; leftMargin: Style.space; right: parent.right; rightMargin: album.active || selection.active ? 168 : 48 }
            y: 32
            height: Style.touch
            visible: list.active && !selection.active
            text: "Gallery.HoldForMore"
            alignment: Qt.AlignRight | Qt.AlignVCenter
            fontSize: Style.small
            bestFit: true
            color: Style.quietText
        }

        Widget {
            objectName: "m_ListArea"
            anchors { fill: parent; leftMargin: 40; rightMargin: 40; topMargin: 152; bottomMargin: selection.active ? 184 : 0 }
            ScrollView {
                id: list
                objectName: "m_PhotoScrollView"
                anchorMin: "0,0"
                anchorMax: "1,1"
                sizeDelta: "0x0"
                WidgetTemplate { objectName: "m_PhotoItem"; PhotoItem {} }
            }
            Widget {
                id: notice
                objectName: "m_EmptyPhotoRect"
                property bool failed: false
                active: false
                anchors.centerIn: parent
                width: 900
                height: 400
                EmptyState { anchors.centerIn: parent; width: parent.width; visible: !notice.failed; icon: "UI/Icon2/photo"; title: "Gallery.Empty"; hint: "Gallery.EmptyHint" }
                ErrorState {
                    anchors.centerIn: parent
                    width: parent.width
                    visible: notice.failed
                    title: "90047"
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

        // The corner above the list, where "-60, -60" is the middle of a button like the one on the left.
        Widget {
            anchors { fill: parent; topMargin: 16; rightMargin: 32 }
            IconButton {
                id: album
                objectName: "m_iOSSyncButton"
                active: false
                anchorMin: "1,1"
                anchorMax: "1,1"
                anchoredPosition: "-60,-60"
                icon: "UI/Icon2/device-mobile"
            }
        }
        Widget {
            id: selection
            objectName: "m_GarbagePanel"
            active: false
            anchors.fill: parent
            IconButton { objectName: "m_CancelButton"; anchors { right: parent.right; rightMargin: 48 } y: 32; icon: "UI/Icon2/x" }
            Card {
                anchors { horizontalCenter: parent.horizontalCenter; bottom: parent.bottom; bottomMargin: Style.space }
                width: actions.width + 2 * Style.space
                height: Style.touch + 2 * Style.gap
                takesTouches: true
                Row {
                    id: actions
                    anchors.centerIn: parent
                    spacing: 2 * Style.space
                    Checkbox { objectName: "m_SelectButton"; text: "62006" }
                    LabelButton { objectName: "m_GarbageButton"; kind: "danger"; text: "Gallery.Delete"; icon: "UI/Icon2/trash" }
                }
            }
        }
    }

    DialogFrame {
        objectName: "m_EditorPanel"
        active: false
        title: "Gallery.Title"
        cardSize: Qt.size(720, folder.active ? 528 : 420)
        Column {
            anchors { horizontalCenter: parent.horizontalCenter; bottom: parent.bottom; bottomMargin: 48 }
            width: parent.width - 128
            spacing: Style.gap
            LabelButton { objectName: "m_BatchDeleteButton"; width: parent.width; kind: "secondary"; text: "Gallery.DeleteSeveral"; icon: "UI/Icon2/trash" }
            LabelButton { id: folder; objectName: "m_OpenFolderButton"; width: parent.width; kind: "secondary"; text: "Gallery.OpenFolder"; icon: "UI/Icon2/folder" }
            LabelButton { objectName: "m_CloseEditorPanelButton"; width: parent.width; kind: "quiet"; text: "90003" }
        }
    }
    PreviewPanel { objectName: "m_PreviewPanel"; active: false; anchors.fill: parent }
}
