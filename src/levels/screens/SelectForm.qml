import QtQuick
import Ui

Widget {
    id: form
    property int chapter: 1
    readonly property int islets: chapter === 2 ? 3 : 1  // the first of two that suit the chapter
    takesTouches: true
    LevelSea {}

    Widget {
        objectName: "m_SafeAreaPanel"
        anchors.fill: parent
        ScrollView {
            id: view
            objectName: "m_ScrollView"
            anchors { fill: parent; topMargin: 144 }
            horizontal: true
            vertical: false
            Widget {
                height: view.height
                component Islet: Picture {
                    property real up  // of its middle
                    y: (parent.height - height) / 2 - up
                    width: 260
                    height: 220
                }
                Repeater {  // where the path leaves room
                    model: Math.ceil(parent.width / 1040)
                    Item {
                        x: index * 1040
                        height: parent.height
                        Islet { x: 490; up: -170; source: "UI/Levels/Islet" + form.islets }
                        Islet { x: 1010; up: 160; source: "UI/Levels/Islet" + (form.islets + 1) }
                    }
                }
                component Parent: RowListBase { anchorMin: "0,0.5"; anchorMax: "0,0.5"; sizeDelta: "0x0" }
                Parent {
                    objectName: "m_LineParent"
                    row: Widget {
                        property bool open: false
                        pivot: "0,0"
                        Rectangle { anchors.fill: parent; color: parent.open ? "white" : "#73ffffff" }
                    }
                }
                Parent { objectName: "m_LevelItemParent"; row: LevelItem {} }
            }
        }
        BackButton { id: back; background: Style.card }
        Label {
            objectName: "m_ChapterNameText"
            anchors { left: back.right; leftMargin: Style.space; right: total.left; rightMargin: Style.space }
            y: 32
            height: Style.touch
            alignment: Qt.AlignLeft | Qt.AlignVCenter
            fontSize: Style.title
            bold: true
            bestFit: true
        }
        StarCount { id: total; textName: "m_ChapterStarNumberText"; anchors { right: parent.right; rightMargin: 48 } y: 32 }
        Widget {
            objectName: "m_EmptyPanel"
            anchors.centerIn: parent
            width: 900
            height: 360
            EmptyState { anchors.centerIn: parent; width: parent.width; icon: "UI/Icon2/sparkles"; title: "20055" }
        }
    }
}
