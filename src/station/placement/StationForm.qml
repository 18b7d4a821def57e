import QtQuick
import Forms
import Ui

Widget {
    takesTouches: true
    Ground {}

    Widget {
        objectName: "m_SafeAreaPanel"
        anchors.fill: parent
        BackButton { id: back }
        Label {
            anchors { left: back.right; leftMargin: Style.space; right: tools.left; rightMargin: Style.gap; verticalCenter: back.verticalCenter }
            height: Style.touch
            text: "Station.Title"
            fontSize: Style.title
            bestFit: true
            bold: true
        }
        Row {
            id: tools
            anchors { right: parent.right; rightMargin: 48; top: back.top }
            spacing: Style.gap
            component Tool: LabelButton { width: 320; kind: "secondary" }
            Tool { objectName: "m_StationWiFiButton"; width: 200; icon: "UI/Icon2/wifi"; text: "Wi-Fi" }
            Tool { objectName: "m_StationSetUpButton"; icon: "UI/Icon2/settings"; text: "Station.SetUp" }
            Tool { objectName: "m_CourseButton"; icon: "UI/Icon2/compass"; text: "Course.Title" }
            IconButton { objectName: "m_GuidelineButton"; icon: "UI/Icon2/info-circle" }
            IconButton { objectName: "m_HelpButton"; icon: "UI/Icon2/help" }
        }

        EmptyState {
            objectName: "m_EmptyGroup"
            anchors.centerIn: parent
            width: 900
            icon: "UI/Icon2/antenna-bars-5"
            title: "63031"
            hint: "Station.NoneHint"
            LabelButton { objectName: "m_NextButton"; width: 480; icon: "UI/Icon2/router"; text: "Station.JoinRouter" }
        }

        Widget {
            objectName: "m_OperateGroup"
            anchors { fill: parent; margins: 48; topMargin: 152 }
            Card {
                anchors { fill: parent; rightMargin: options.width + Style.space }
                StationPlacement { anchors { fill: parent; margins: 40 } }
            }
            Card {
                id: options
                anchors { right: parent.right; top: parent.top; bottom: parent.bottom }
                width: 540
                Column {
                    anchors { left: parent.left; right: parent.right; margins: 40 }
                    y: 40
                    spacing: Style.gap
                    component Caption: Label { width: parent.width; height: 48; bestFit: true; color: Style.quietText }
                    Caption { text: "Station.Count" }
                    Dropdown { objectName: "m_StationCapacityDropdown"; width: parent.width }
                    Item { width: 1; height: Style.gap }
                    Caption { text: "Station.Height" }
                    InputField {
                        objectName: "m_StationHeightInputField"
                        width: parent.width
                        icon: "UI/Icon2/ruler-measure"
                        contentType: InputFieldBase.DecimalNumber
                        characterLimit: 5
                        clearable: false
                    }
                    Label { width: parent.width; text: "Station.HeightHint"; fontSize: Style.small; color: Style.quietText }
                }
                Widget {
                    objectName: "m_DeveloperGroup"
                    anchors { left: parent.left; right: parent.right; bottom: calibrate.top; margins: 40 }
                    height: 120
                    active: false
                    IconButton {
                        property bool on: true
                        objectName: "m_StationSwitchButton"
                        icon: "UI/Icon2/power"
                        color: on ? Style.accent : Style.quietText
                        background: on ? Style.accentSoft : Style.disabled
                    }
                    Label { objectName: "m_ContactsText"; x: 104; width: parent.width - x; fontSize: Style.small; color: Style.quietText }
                }
                LabelButton {
                    id: calibrate
                    objectName: "m_CalibrateButton"
                    anchors { left: parent.left; right: parent.right; bottom: parent.bottom; margins: 40 }
                    height: 104
                    icon: "UI/Icon2/target"
                    text: "Settings.Calibrate"
                    fontSize: Style.heading
                }
            }
        }
    }

    DialogFrame {
        id: calibration
        property bool calibrating: false
        objectName: "m_StationCalibratePanel"
        active: false
        title: "Settings.Calibrate"
        Label {
            objectName: "m_CalibrateTipsText"
            anchors { left: parent.left; right: parent.right; top: parent.top; margins: 64; topMargin: 120 }
            height: 130
            alignment: Qt.AlignCenter
            bestFit: true
        }
        Spinner { objectName: "m_CalibrateLoadingImage"; anchorMin: "0.5,0.5"; anchorMax: "0.5,0.5"; anchoredPosition: "0,-28"; active: calibration.calibrating }
        LabelButton {
            objectName: "m_CalibrateCancelButton"
            anchoredPosition: calibration.calibrating ? "0,-180" : "-140,-180"
            sizeDelta: "256x88"
            kind: "secondary"
            text: "90001"
        }
        LabelButton { objectName: "m_CalibrateConfirmButton"; anchoredPosition: "140,-180"; sizeDelta: "256x88"; active: !calibration.calibrating; text: "90002" }
    }

    DialogFrame {
        objectName: "m_GuidelinePanel"
        active: false
        title: "Station.Guide"
        cardSize: "1360x760"
        Column {
            anchors { left: parent.left; right: parent.right; margins: 64 }
            y: 136
            spacing: Style.gap
            StepRow { number: "1"; text: "Station.GuideRectangle" }
            StepRow { number: "2"; text: "Station.GuideRoom" }
            StepRow { number: "3"; text: "Station.GuideHeight" }
            StepRow { number: "4"; text: "Station.GuideCalibrate" }
        }
        LabelButton { objectName: "m_CloseGuidelinesPanelButton"; anchors { horizontalCenter: parent.horizontalCenter; bottom: parent.bottom; bottomMargin: 48 } width: 280; text: "20052" }
    }
}
