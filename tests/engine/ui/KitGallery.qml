import QtQuick
import Ui

// The whole kit in all its states, to look at.
Widget {
    anchorMin: "0,0"; anchorMax: "1,1"
    Rectangle { anchors.fill: parent; color: Style.ground }
    component Group: Card {
        property alias title: title.text
        default property alias items: column.data
        height: parent.height
        Label { id: title; x: Style.space; y: 20; fontSize: Style.small; bold: true; color: Style.quietText }
        Column { id: column; x: Style.space; y: 66; width: parent.width - 2 * Style.space; spacing: 12 }
    }
    Column {
        anchors { fill: parent; margins: Style.space }
        spacing: Style.space
        Row {
            id: top
            width: parent.width; height: 572; spacing: Style.space
            Group {
                title: "Buttons"; width: 380
                LabelButton { objectName: "held0"; text: "Start flight"; icon: "UI/Icon2/drone"; width: parent.width }
                LabelButton { objectName: "held1"; text: "Rename"; kind: "secondary"; width: parent.width }
                Row {
                    spacing: Style.gap
                    LabelButton { text: "Delete"; kind: "danger"; width: 150 }
                    LabelButton { objectName: "held2"; text: "Later"; kind: "quiet"; width: 150 }
                }
                LabelButton { text: "Подключиться к квадрокоптеру"; icon: "UI/Icon2/wifi"; width: parent.width }
                LabelButton { text: "Not now"; interactable: false; width: parent.width }
            }
            Group {
                title: "Switches"; width: 430
                ToggleGroup {
                    implicitWidth: 300; implicitHeight: tabs.height
                    SegmentedTabs { id: tabs; Tab { text: "Code"; isOn: true } Tab { objectName: "held3"; text: "Password" } }
                }
                Toggle { text: "Vibrate"; isOn: true }
                Row { spacing: Style.space; Toggle { } Toggle { isOn: true; interactable: false } }
                Row { spacing: Style.space; Checkbox { text: "I agree"; isOn: true } Checkbox { objectName: "held4" } Checkbox { isOn: true; interactable: false } }
                ToggleGroup {
                    implicitWidth: 300; implicitHeight: Style.touch
                    Row { spacing: Style.space; RadioButton { text: "Left"; isOn: true } RadioButton { objectName: "held5"; text: "Right" } }
                }
            }
            Group {
                title: "Fields"; width: 420
                InputField { objectName: "empty"; placeholder: "Name of the project"; width: parent.width }
                InputField { objectName: "focused"; icon: "UI/Icon2/user"; text: "Ada"; width: parent.width }
                InputField { text: "secret"; contentType: InputFieldBase.Password; isWrong: true; width: parent.width }
                Dropdown { objectName: "language"; options: ["English", "简体中文", "日本語", "한국어", "Русский"]; width: parent.width }
            }
            Group {
                title: "Amounts"; width: top.width - 1230 - 3 * Style.space
                Slider { objectName: "held6"; value: 0.6; width: parent.width }
                Slider { value: 0.3; interactable: false; width: parent.width }
                AddOrSubItem { objectName: "rounds"; width: parent.width }
                ProgressBar { value: 0.45; width: parent.width }
                Item { width: 1; height: 8 }
                Row {
                    spacing: Style.space
                    Spinner { }
                    Item {
                        width: Style.touch; height: Style.touch
                        IconButton { icon: "UI/Icon2/inbox" }
                        Badge { text: "3"; x: 56; y: -8 }
                    }
                }
            }
        }
        Row {
            width: parent.width; height: parent.height - top.height - Style.space; spacing: Style.space
            Group {
                title: "List"; width: 560
                ScrollView {
                    width: parent.width; height: 300
                    RowList { objectName: "rows"; row: ListRow { width: 496; icon: "UI/Icon2/drone"; opens: true } }
                }
            }
            Group {
                title: "Nothing here"; width: 420
                EmptyState { width: parent.width; title: "No projects yet"; hint: "Save a program and it shows up here" }
            }
            Group {
                title: "Trouble"; width: 420
                ErrorState {
                    width: parent.width; title: "No connection"
                    LabelButton { text: "Try again"; icon: "UI/Icon2/refresh"; kind: "secondary" }
                }
            }
            Group {
                title: "Icons"; width: parent.width - 1400 - 3 * Style.space
                Flow {
                    width: parent.width; spacing: Style.gap
                    IconButton { objectName: "held7"; icon: "UI/Icon2/settings"; text: "Settings" }
                    IconButton { icon: "UI/Icon2/help"; text: "Help" }
                    IconButton { icon: "UI/Icon2/trophy"; text: "Levels"; interactable: false }
                }
            }
        }
    }
    DialogFrame {
        objectName: "dialog"; title: "Delete this project?"; active: false
        Label {
            anchorMin: "0,0.5"; anchorMax: "1,0.5"; sizeDelta: "-128x120"; alignment: Qt.AlignCenter
            text: "“Spiral over the school yard” is gone for good then"; color: Style.quietText
        }
        Row {
            anchors { horizontalCenter: parent.horizontalCenter; bottom: parent.bottom; bottomMargin: 48 }
            spacing: Style.gap
            LabelButton { text: "Keep it"; kind: "secondary"; width: 280 }
            LabelButton { text: "Delete"; kind: "danger"; width: 280 }
        }
    }
}
