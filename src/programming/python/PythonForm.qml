import QtQuick
import Forms
import Ui

// The program on a dark ground, and beside it what brings it onto the drone.
Widget {
    takesTouches: true
    Ground {}

    Widget {
        objectName: "m_SafeAreaPanel"
        anchors.fill: parent
        BackButton { id: back }
        Label {
            objectName: "m_PythonNameText"
            anchors { left: back.right; leftMargin: Style.space; right: steps.left; rightMargin: Style.space; verticalCenter: back.verticalCenter }
            height: Style.touch
            fontSize: Style.title
            bold: true
            bestFit: true
        }
        Rectangle {
            anchors { left: parent.left; leftMargin: 48; right: steps.left; rightMargin: 48; top: parent.top; topMargin: 152; bottom: parent.bottom; bottomMargin: 48 }
            radius: Style.cardRadius
            color: "#0b1322"
            ScrollView {
                anchors { fill: parent; margins: Style.space }
                clip: true
                LabelBase {
                    id: content
                    objectName: "m_PythonContentText"
                    width: parent.width
                    implicitHeight: code.implicitHeight
                    Text {
                        id: code
                        width: parent.width
                        text: content.displayText
                        textFormat: content.isStyled ? Text.RichText : Text.PlainText
                        color: "#e6edf7"
                        font { family: "monospace"; pixelSize: 26 }
                        lineHeight: 1.2
                        wrapMode: Text.Wrap
                    }
                }
            }
        }

        // At the bottom: tips come above them.
        Column {
            id: steps
            anchors { right: parent.right; rightMargin: 48; bottom: parent.bottom; bottomMargin: 48 }
            width: 440
            spacing: Style.space
            LabelButton { objectName: "m_UploadButton"; width: parent.width; height: 112; kind: "secondary"; icon: "UI/Icon2/upload"; text: "30212" }
            LabelButton { objectName: "m_RunButton"; width: parent.width; height: 112; icon: "UI/Icon2/player-play"; text: "Program.Run" }
            LabelButton { objectName: "m_StopButton"; width: parent.width; height: 112; kind: "danger"; icon: "UI/Icon2/player-stop"; text: "Flight.Stop" }
        }
        Widget {
            objectName: "m_TakeOffProgressPanel"
            anchors { left: steps.left; right: steps.right; bottom: steps.top; bottomMargin: Style.space }
            height: 280
            Card { anchors.fill: parent }
            ProgressRing { objectName: "m_TakeOffProgressImage"; anchors.horizontalCenter: parent.horizontalCenter; y: 24; width: 128; height: 128 }
            Label {
                anchors { left: parent.left; right: parent.right; bottom: parent.bottom; margins: 20 }
                height: 92
                text: "Program.HoldToRun"
                alignment: Qt.AlignCenter
                bestFit: true
            }
        }
        Widget {
            objectName: "m_TestFunctionPanel"
            active: false
            anchors { left: steps.left; right: steps.right; top: parent.top; topMargin: 152 }
            height: 280
            Card { anchors.fill: parent }
            Row {
                x: 20
                y: 20
                spacing: Style.gap
                InputField { objectName: "m_RepeatNumberInputField"; width: 192; contentType: InputFieldBase.IntegerNumber }
                InputField { objectName: "m_RepeatIntervalInputField"; width: 192; contentType: InputFieldBase.DecimalNumber }
            }
            Label {
                objectName: "m_RepeatMessageText"
                anchors { fill: parent; margins: 20; topMargin: 124 }
                bestFit: true
                smallestSize: 8
                largestSize: 20
                alignment: Qt.AlignTop
            }
        }
    }

    DialogFrame {
        id: dialog
        property int status: 0  // 0 working, 1 success, 2 failure
        objectName: "m_PythonLargeDialog"
        active: false
        title: ["30212", "60103", "60104"][status]
        cardSize: Qt.size(960, 560)
        Spinner { anchors.centerIn: parent; anchors.verticalCenterOffset: -24; width: 104; height: 104; visible: dialog.status === 0 }
        Rectangle {
            anchors.centerIn: parent
            anchors.verticalCenterOffset: -64
            visible: dialog.status > 0
            width: 120
            height: 120
            radius: 60
            color: dialog.status === 1 ? Style.good : Style.danger
            Picture { anchors.centerIn: parent; width: 68; height: 68; source: dialog.status === 1 ? "UI/Icon2/check" : "UI/Icon2/x" }
        }
        Label {
            anchors { left: parent.left; right: parent.right; margins: 64; bottom: parent.bottom; bottomMargin: dialog.status === 0 ? 88 : 184 }
            height: 56
            text: ["30203", "30204", "30205"][dialog.status]
            alignment: Qt.AlignCenter
            bestFit: true
        }
        Row {
            anchors { horizontalCenter: parent.horizontalCenter; bottom: parent.bottom; bottomMargin: 56 }
            spacing: Style.space
            LabelButton { objectName: "m_CancelButton"; active: dialog.status === 2; width: 360; kind: "secondary"; text: "90001" }
            LabelButton { objectName: "m_RetryButton"; active: dialog.status === 2; width: 360; text: "30246" }
            LabelButton { objectName: "m_ConfirmButton"; active: dialog.status === 1; width: 360; text: "20052" }
        }
    }
}
