import QtQuick
import Ui

Widget {
    component Rule: Row {
        id: rule
        property alias icon: sign.source
        property alias number: count.text
        property alias text: label.text
        width: parent.width
        height: Style.touch
        spacing: 24
        Rectangle {
            width: 72
            height: 72
            radius: 36
            anchors.verticalCenter: parent.verticalCenter
            color: Style.accentSoft
            Picture { id: sign; anchors.centerIn: parent; visible: source !== ""; width: 40; height: 40; color: Style.accent }
            Label { id: count; anchors.centerIn: parent; bold: true; color: Style.accent }
        }
        Label { id: label; width: rule.width - 96; height: rule.height; bestFit: true }
    }

    DialogFrame {
        title: "Rules.Title"
        cardSize: Qt.size(1280, 760)
        IconButton {
            objectName: "m_CloseButton"
            anchors { right: parent.right; top: parent.top; margins: 28 }
            icon: "UI/Icon2/x"
        }
        Widget {
            objectName: "m_RegulationsPanel"
            anchors { fill: parent; margins: 64; topMargin: 152; bottomMargin: 48 }
            Column {
                width: parent.width
                spacing: Style.gap
                Rule { icon: "UI/Icon2/user"; text: "Rules.RegisterDrone" }
                Rule { icon: "UI/Icon2/drone"; text: "Rules.AllowedPlaces" }
                Rule { icon: "UI/Icon2/alert-triangle"; text: "Rules.KeepAway" }
                Rule { icon: "UI/Icon2/school"; text: "Rules.WithAdult" }
            }
            LabelButton {
                objectName: "m_GuidanceButton"
                anchors { horizontalCenter: parent.horizontalCenter; bottom: parent.bottom }
                width: 480
                text: "Rules.HowToRegister"
            }
        }
        Widget {
            objectName: "m_GuidancePanel"
            active: false
            anchors { fill: parent; margins: 64; topMargin: 152; bottomMargin: 48 }
            IconButton {
                objectName: "m_ReturnButton"
                anchors { left: parent.left; top: parent.top; leftMargin: -36; topMargin: -124 }
                icon: "UI/Icon2/arrow-left"
            }
            Column {
                width: parent.width
                spacing: Style.gap
                Rule { number: "1"; text: "Registration.GetApp" }
                Rule { number: "2"; text: "Registration.EnterDetails" }
                Rule { number: "3"; text: "Registration.StickNumber" }
            }
            Row {
                anchors { horizontalCenter: parent.horizontalCenter; bottom: parent.bottom }
                spacing: Style.gap
                LabelButton { objectName: "m_iOSAppDownloadButton"; width: 340; kind: "secondary"; text: "Registration.AppForIOS" }
                LabelButton { objectName: "m_AndroidAppDownloadButton"; width: 340; kind: "secondary"; text: "Registration.AppForAndroid" }
                LabelButton { objectName: "m_VerifyStatusButton"; width: 400; text: "Registration.Check" }
            }
        }
    }
}
