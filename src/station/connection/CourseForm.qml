import QtQuick
import Ui

Widget {
    id: form
    property real heading: 0  // degrees, clockwise from north
    property bool isSet: false
    takesTouches: true
    Ground {}

    Widget {
        objectName: "m_SafeAreaPanel"
        anchors.fill: parent
        BackButton { id: back }
        Label {
            anchors { left: back.right; leftMargin: Style.space; right: tools.left; rightMargin: Style.gap; verticalCenter: back.verticalCenter }
            height: Style.touch
            text: "Course.Title"
            fontSize: Style.title
            bestFit: true
            bold: true
        }
        Row {
            id: tools
            anchors { right: parent.right; rightMargin: 48; top: back.top }
            spacing: Style.gap
            IconButton { objectName: "m_CompassButton"; icon: "UI/Icon2/compass" }
            IconButton { objectName: "m_QuestionButton"; icon: "UI/Icon2/help" }
        }

        Card {
            anchors { horizontalCenter: parent.horizontalCenter; verticalCenter: parent.verticalCenter; verticalCenterOffset: 56 }
            width: 1360
            height: 720
            Rectangle {
                id: dial
                x: 80
                anchors.verticalCenter: parent.verticalCenter
                width: 520
                height: 520
                radius: 260
                color: Style.sunken
                border { width: 6; color: Style.line }
                Repeater {
                    model: 24
                    Rectangle {
                        required property int index
                        readonly property bool isLong: index % 6 === 0
                        x: dial.width / 2 - width / 2
                        y: 24
                        width: isLong ? 8 : 4
                        height: isLong ? 36 : 20
                        radius: width / 2
                        color: index === 0 ? Style.danger : isLong ? Style.quietText : Style.track
                        transform: Rotation { origin { x: width / 2; y: dial.height / 2 - 24 } angle: 15 * index }
                    }
                }
                component Degrees: Label { fontSize: Style.small; color: Style.quietText }
                Degrees { anchors { horizontalCenter: parent.horizontalCenter; top: parent.top; topMargin: 64 } text: "0°" }
                Degrees { anchors { verticalCenter: parent.verticalCenter; right: parent.right; rightMargin: 68 } text: "90°" }
                Degrees { anchors { horizontalCenter: parent.horizontalCenter; bottom: parent.bottom; bottomMargin: 64 } text: "180°" }
                Degrees { anchors { verticalCenter: parent.verticalCenter; left: parent.left; leftMargin: 68 } text: "270°" }
                Picture { anchors.centerIn: parent; width: 240; height: 240; source: "UI/Icon2/arrow-up"; color: form.isSet ? Style.accent : Style.track; rotation: form.heading }
            }
            Column {
                anchors { left: dial.right; leftMargin: 80; right: parent.right; rightMargin: 80; verticalCenter: parent.verticalCenter }
                spacing: Style.space
                Label { width: parent.width; text: "Course.Hint"; color: Style.quietText }
                InputField {
                    objectName: "m_CourseInputField"
                    width: parent.width
                    height: 120
                    contentType: InputFieldBase.IntegerNumber
                    characterLimit: 6
                    placeholder: "Course.Degrees"
                    fontSize: Style.title
                    next: send
                }
                LabelButton { id: send; objectName: "m_CourseButton"; width: parent.width; height: 104; icon: "UI/Icon2/send"; text: "Course.Send"; fontSize: Style.heading }
            }
        }
    }

    component Help: DialogFrame {
        property alias text: text.text
        property alias closeName: close.objectName
        active: false
        cardSize: "1120x520"
        Label { id: text; anchors { left: parent.left; right: parent.right; margins: 80 } y: 152 }
        LabelButton { id: close; anchors { horizontalCenter: parent.horizontalCenter; bottom: parent.bottom; bottomMargin: 48 } width: 280; text: "20052" }
    }
    Help { objectName: "m_CompassDialog"; title: "Course.CompassTitle"; text: "Course.CompassHelp"; closeName: "m_CloseCompassDialogButton" }
    Help { objectName: "m_QuestionDialog"; title: "Course.Title"; text: "Course.Help"; closeName: "m_CloseQuestionDialogButton" }
}
