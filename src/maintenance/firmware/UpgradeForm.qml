import QtQuick
import Ui

Widget {
    id: form
    property string title: "12307"
    property string confirm: "12221"
    takesTouches: true
    Backdrop {}

    component Status: Label { width: parent.width; height: 88; alignment: Qt.AlignCenter; bold: true; bestFit: true }
    component Bar: ProgressBar { anchors.horizontalCenter: parent.horizontalCenter; width: 720 }

    Card {
        anchors.centerIn: parent
        width: 1120
        height: 760
        Label {
            anchors { horizontalCenter: parent.horizontalCenter; top: parent.top; topMargin: 48 }
            width: parent.width - 320
            height: 64
            text: form.title
            alignment: Qt.AlignCenter
            fontSize: Style.title
            bold: true
            bestFit: true
        }
        Widget {
            anchors { fill: parent; margins: 64; topMargin: 144; bottomMargin: 48 }

            Widget {
                objectName: "m_VersionGroup"
                anchors.fill: parent
                Label { objectName: "m_VersionText"; width: parent.width; height: 48; alignment: Qt.AlignCenter; bestFit: true }
                Label { objectName: "m_SizeText"; y: 52; width: parent.width; height: 44; alignment: Qt.AlignCenter; color: Style.quietText }
                Rectangle {
                    anchors { fill: parent; topMargin: 120; bottomMargin: Style.touch + Style.space }
                    radius: Style.radius
                    color: Style.sunken
                    visible: records.text !== ""
                    ScrollView {
                        anchors { fill: parent; margins: Style.space }
                        clip: true
                        Label { id: records; objectName: "m_RecordsText"; width: parent.width - Style.gap; alignment: Qt.AlignLeft | Qt.AlignTop }
                    }
                }
                LabelButton {
                    objectName: "m_ConfirmButton"
                    anchors { horizontalCenter: parent.horizontalCenter; bottom: parent.bottom }
                    width: 400
                    text: form.confirm
                }
            }

            Widget {
                objectName: "m_DownloadingGroup"
                active: false
                anchors.fill: parent
                Column {
                    anchors.centerIn: parent
                    width: parent.width
                    spacing: Style.space
                    Picture { anchors.horizontalCenter: parent.horizontalCenter; width: 120; height: 120; source: "UI/Icon2/download"; color: Style.accent }
                    Status { objectName: "m_DownloadProgressText" }
                    Bar { objectName: "m_DownloadProgressBar" }
                }
            }

            Widget {
                id: upgrade
                objectName: "m_UpgradeGroup"
                property bool uploading: true
                property bool writing: false
                property bool done: false
                property bool failed: false
                property string retry  // what failed can be repeated
                property string failedDrones
                property string developerInfo
                active: false
                anchors.fill: parent
                component Tip: Row {
                    property alias icon: icon.source
                    property alias text: text.text
                    spacing: 24
                    Picture { id: icon; width: Style.icon; height: Style.icon; color: Style.accent }
                    Label { id: text; height: Style.icon; alignment: Qt.AlignVCenter }
                }
                Column {
                    anchors.horizontalCenter: parent.horizontalCenter
                    y: Style.space
                    spacing: 24
                    Tip { icon: upgrade.done ? "UI/Icon2/check" : "UI/Icon2/power"; text: upgrade.done ? "12335" : "12319" }
                    Tip { icon: upgrade.done ? "UI/Icon2/refresh" : "UI/Icon2/wifi"; text: upgrade.done ? "12336" : "12320" }
                    Tip { icon: upgrade.done ? "UI/Icon2/plug-connected" : "UI/Icon2/device-mobile"; text: upgrade.done ? "12337" : "12321" }
                }
                Column {
                    y: 272
                    width: parent.width
                    spacing: Style.gap
                    Status {
                        objectName: "m_UpgradeProgressText"
                        color: upgrade.done ? Style.good : upgrade.failed ? Style.danger : Style.text
                    }
                    Bar { objectName: "m_UpgradeProgressBar"; visible: upgrade.uploading }
                    Spinner { anchors.horizontalCenter: parent.horizontalCenter; visible: upgrade.writing }
                    Label {
                        objectName: "m_FailedDronesText"
                        visible: upgrade.failedDrones !== ""
                        width: parent.width
                        height: 96
                        alignment: Qt.AlignHCenter | Qt.AlignTop
                        bestFit: true
                        smallestSize: 18
                        text: upgrade.failedDrones
                    }
                }
                LabelButton {
                    objectName: "m_ReUpgradeButton"
                    active: upgrade.retry !== ""
                    anchors { horizontalCenter: parent.horizontalCenter; bottom: parent.bottom }
                    width: 400
                    icon: "UI/Icon2/refresh"
                    text: upgrade.retry
                }
            }
            LabelButton {
                objectName: "m_UnderstandButton"
                active: false
                anchors { horizontalCenter: parent.horizontalCenter; bottom: parent.bottom }
                width: 400
                text: "20052"
            }
        }
        IconButton {
            objectName: "m_CloseButton"
            anchors { right: parent.right; top: parent.top; margins: 28 }
            icon: "UI/Icon2/x"
        }
    }
    Card {
        objectName: "m_BatchUpgradeTestPanel"
        anchors { left: parent.left; top: parent.top; bottom: parent.bottom; margins: 24 }
        width: (parent.width - 1120) / 2 - 48
        visible: upgrade.visible && upgrade.developerInfo !== ""
        ScrollView {
            anchors { fill: parent; margins: Style.gap }
            clip: true
            Label {
                objectName: "m_BatchUpgradeInfoText"
                width: parent.width - Style.gap
                alignment: Qt.AlignLeft | Qt.AlignTop
                fontSize: Style.small
                text: upgrade.developerInfo
            }
        }
    }
}
