import QtQuick
import Ui

// One difficulty of an AR game, with what the user has reached there.
ButtonBase {
    id: root
    property string name
    property bool passed: false
    property alias title: title.text
    property color color: Style.accent
    property color textColor: Style.textOnAccent
    objectName: "m_" + name + "ModeButton"
    implicitWidth: 360
    implicitHeight: 272
    scale: pressed ? 0.97 : 1
    Behavior on scale { NumberAnimation { duration: Style.quick } }

    component Fact: Item {
        property alias icon: sign.source
        property alias text: word.text
        property alias valueName: value.objectName
        width: parent.width / 2
        height: 104
        Row {
            anchors.horizontalCenter: parent.horizontalCenter
            spacing: 8
            Picture { id: sign; width: 32; height: 32; color: Style.quietText }
            Label { id: word; width: Math.min(implicitWidth, 110); height: 36; fontSize: Style.small; bestFit: true; color: Style.quietText }
        }
        Label { id: value; y: 40; width: parent.width; height: 60; alignment: Qt.AlignCenter; fontSize: Style.title; bold: true; bestFit: true }
    }

    Rectangle { anchors.fill: parent; radius: Style.radius; color: root.color }
    Label {
        id: title
        anchors { left: parent.left; right: parent.right; top: parent.top; margins: Style.gap }
        height: 48
        alignment: Qt.AlignCenter
        fontSize: Style.heading
        bold: true
        bestFit: true
        color: root.textColor
    }
    Rectangle {
        anchors { fill: parent; margins: 8; topMargin: 80 }
        radius: Style.radius - 8
        color: Style.card
        Row {
            anchors { left: parent.left; right: parent.right; top: parent.top; topMargin: 14 }
            Fact { icon: "UI/Icon2/trophy"; text: "ARGames.Best"; valueName: "m_" + root.name + "ModeHighestScoreText" }
            Fact { icon: "UI/Icon2/medal"; text: "ARGames.Rank"; valueName: "m_" + root.name + "ModeRankText" }
        }
        Rectangle {
            anchors { left: parent.left; right: parent.right; bottom: parent.bottom; margins: 12 }
            height: 48
            radius: height / 2
            color: root.passed ? "#dcfce7" : Style.sunken
            Label {
                objectName: "m_" + root.name + "ModeProgressText"
                anchors { fill: parent; leftMargin: Style.gap; rightMargin: Style.gap }
                alignment: Qt.AlignCenter
                fontSize: Style.small
                bold: root.passed
                bestFit: true
                color: root.passed ? "#15803d" : Style.quietText
            }
        }
    }
}
