import QtQuick
import Ui

Widget {
    id: form
    property bool besidePage: false  // in a level: notices keep off the editor page, all else takes its place

    // ---- Questions and help ----
    Widget {
        id: panel
        objectName: "m_SecondaryPanel"
        readonly property bool hasPictures: sprites.active
        active: false
        anchors.fill: parent
        takesTouches: true
        Backdrop {}
        Widget {
            sizeDelta: "1000x720"
            anchoredPosition: Qt.point(form.besidePage ? Math.max(40 - form.width / 2 + 500, -556) : 0, panel.hasPictures ? 0 : 110)
            Card { anchors { fill: parent; topMargin: panel.hasPictures ? 0 : 230 } }
            Label {
                objectName: "m_TitleText"
                anchors { left: parent.left; right: parent.right; margins: 48 }
                y: panel.hasPictures ? 14 : 262
                height: 64
                alignment: Qt.AlignCenter
                fontSize: Style.title
                bold: true
                bestFit: true
            }
            Widget {
                objectName: "m_WordPanel"
                active: !sprites.active
                anchors { left: parent.left; right: parent.right; margins: 48 }
                y: 342
                height: 200
                Label { objectName: "m_WordText"; anchors.fill: parent; alignment: Qt.AlignCenter; bestFit: true; color: Style.quietText }
            }
            Widget {
                id: sprites
                objectName: "m_SpritesPanel"
                anchors.fill: parent
                Widget {
                    anchors.horizontalCenter: parent.horizontalCenter
                    y: 92
                    width: 600
                    height: 450
                    clip: true
                    RowListBase {
                        objectName: "m_LevelTipsItemParent"
                        anchorMin: "0,1"; anchorMax: "0,1"; pivot: "0,1"
                        sizeDelta: "600x450"
                        row: LevelTipItem {}
                    }
                }
                IconButton { objectName: "m_LeftPageButton"; x: 64; y: 217; visible: points.count > 1; icon: "UI/Icon2/arrow-left" }
                IconButton { objectName: "m_RightPageButton"; anchors { right: parent.right; rightMargin: 64 } y: 217; visible: points.count > 1; icon: "UI/Icon2/arrow-right" }
                Rectangle {  // on the lower edge of the picture
                    anchors.horizontalCenter: parent.horizontalCenter
                    y: 390
                    width: points.width + 28
                    height: 28
                    radius: 14
                    visible: points.count > 1
                    color: "#a6101c33"
                    RowListBase {
                        id: points
                        objectName: "m_PointsParent"
                        anchors.centerIn: parent
                        implicitWidth: dots.width
                        implicitHeight: 14
                        container: dots
                        row: Widget {
                            property bool current: false
                            implicitWidth: 14
                            implicitHeight: 14
                            Rectangle { anchors.fill: parent; radius: 7; color: parent.current ? "#82e8d6" : "white" }
                        }
                        Row { id: dots; spacing: 10 }
                    }
                }
            }
            component TipButton: LabelButton { sizeDelta: "260x88" }
            TipButton { objectName: "m_ConfirmButton"; text: "90002" }
            TipButton { objectName: "m_CancelButton"; kind: "secondary"; text: "90001" }
            TipButton { objectName: "m_UnderstoodButton"; anchoredPosition: "0,-253"; text: "Levels.Understood" }
        }
    }

    // ---- Notices ----
    Widget {
        objectName: "m_BlackBackgroundPanel"
        active: false
        anchors { right: parent.right; rightMargin: form.besidePage ? 212 : 0; top: parent.top }  // beside the counters
        width: form.besidePage ? 900 : parent.width
        height: form.besidePage ? 340 : parent.height  // above the island, where the drone may be flying
        Widget {
            id: notice
            objectName: "m_BlackBackground"
            property bool warning: false
            sizeDelta: Qt.size(Math.min(868, words.implicitWidth + sign.width + 3 * Style.space), 128)
            Rectangle { anchors.fill: parent; radius: Style.cardRadius; color: notice.warning ? Style.warning : "#d9101c33" }
            Picture {
                id: sign
                x: Style.space
                anchors.verticalCenter: parent.verticalCenter
                width: 56
                height: 56
                source: notice.warning ? "UI/Icon2/alert-triangle" : "UI/Icon2/info-circle"
            }
            Label {
                id: words
                objectName: "m_GameTipsText"
                anchors { fill: parent; leftMargin: sign.width + 2 * Style.space; rightMargin: Style.space }
                alignment: Qt.AlignLeft | Qt.AlignVCenter
                bold: true
                bestFit: true
                color: "white"
            }
        }
    }
}
