import QtQuick
import Ui

// Everything here lies over the world, and leaves it as much room as it can.
Widget {
    component Glass: Rectangle { radius: Style.radius; color: "#a6101c33" }
    component Fact: Label { color: "white" }
    component SideButton: GlassButton { width: 208 }
    component Switch: Toggle { width: parent.width }

    Widget {
        objectName: "m_SafeAreaPanel"
        anchors.fill: parent

        GlassButton { objectName: "m_ReturnButton"; x: 48; y: 32; icon: "UI/Icon2/arrow-left"; leadsBack: true }
        Glass {
            x: 160
            y: 32
            width: name.width + 2 * Style.space
            height: Style.touch
            Fact { id: name; objectName: "m_DanceNameText"; anchors.centerIn: parent; bold: true }
        }
        Widget {
            objectName: "m_FlightRangePanel"
            anchors { right: parent.right; rightMargin: 48 }
            y: 32
            width: range.width + 2 * Style.space
            height: Style.touch
            Glass { anchors.fill: parent }
            Row {
                id: range
                anchors.centerIn: parent
                spacing: Style.space
                Fact { objectName: "m_MaxLengthText" }
                Fact { objectName: "m_MaxWidthText" }
                Fact { objectName: "m_MaxHeightText" }
            }
        }

        Widget {
            objectName: "m_DancePositionPanel"
            anchors { right: parent.right; rightMargin: 48; top: parent.top; topMargin: 152; bottom: bar.top; bottomMargin: Style.space }
            width: 440
            Glass { width: parent.width; height: list.y + Math.min(list.height, list.content.height) + Style.gap }
            Fact { x: 24; y: 12; text: "Preview.Centimetres"; fontSize: Style.small; bold: true }
            Row {
                x: 16
                y: 52
                Repeater {
                    model: ["", "X", "Y", "Z"]
                    Fact { required property string modelData; width: 98; text: modelData; alignment: Qt.AlignRight; fontSize: Style.small; bold: true }
                }
            }
            ScrollView {
                id: list
                objectName: "m_DancePositionScrollView"
                readonly property int rowHeight: 44
                x: 16
                y: 92
                width: parent.width - x
                height: Math.floor((parent.height - y - Style.gap) / rowHeight) * rowHeight  // no row is cut
                WidgetTemplate { DancePositionItem {} }
            }
        }

        Column {
            x: 48
            y: 152
            spacing: Style.gap
            Widget {
                objectName: "m_ViewModePanel"
                width: 208
                height: 104
                SideButton { objectName: "m_MainViewButton"; icon: "UI/Icon2/rotate-3d" }
                Widget {
                    objectName: "m_ViewModeList"
                    x: parent.width + Style.gap
                    Row {
                        spacing: Style.gap
                        SideButton { objectName: "m_RoamingViewButton"; icon: "UI/Icon2/arrows-move" }
                        SideButton { objectName: "m_TrackingViewButton"; icon: "UI/Icon2/focus-centered" }
                        SideButton { objectName: "m_TopViewButton"; icon: "UI/Icon2/arrow-bar-to-down" }
                    }
                }
            }
            SideButton { objectName: "m_MinSpaceButton"; icon: "UI/Icon2/ruler-measure"; text: "Preview.Spacing" }
            SideButton { objectName: "m_SceneryButton"; icon: "UI/Icon2/sun-moon"; text: "Preview.View" }
        }
        Card {
            objectName: "m_SceneryPanel"
            active: false
            x: 272
            y: 152 + 2 * 120
            width: 520
            height: switches.height + 2 * Style.space
            takesTouches: true
            Column {
                id: switches
                x: Style.space
                y: Style.space
                width: parent.width - 2 * Style.space
                SegmentedTabs {
                    Tab { objectName: "m_DayToggle"; text: "Preview.Day" }
                    Tab { objectName: "m_NightToggle"; text: "Preview.Night" }
                }
                Switch { objectName: "m_GridToggle"; text: "Preview.Grid" }
                Switch { objectName: "m_DanceIDToggle"; text: "Preview.Numbers" }
                Switch { objectName: "m_FlightRangeToggle"; text: "Preview.Range" }
                Switch { objectName: "m_DancePositionToggle"; text: "Preview.Positions" }
            }
        }

        Widget {
            id: bar
            anchors { left: parent.left; right: parent.right; bottom: parent.bottom; leftMargin: 48; rightMargin: 48; bottomMargin: Style.space }
            height: Style.touch + 2 * Style.gap
            takesTouches: true
            Glass { anchors.fill: parent; radius: Style.cardRadius }
            Row {
                id: speed
                x: Style.gap
                y: Style.gap
                spacing: Style.gap
                GlassButton { objectName: "m_PlayButton"; property bool playing: false; glass: Style.accent; icon: playing ? "UI/Icon2/player-pause" : "UI/Icon2/player-play" }
                GlassButton { objectName: "m_RewindButton"; glass: "#26ffffff"; icon: "UI/Icon2/player-track-prev" }
                Fact { objectName: "m_SpeedText"; width: 88; height: Style.touch; alignment: Qt.AlignCenter; bold: true }
                GlassButton { objectName: "m_ForwardButton"; glass: "#26ffffff"; icon: "UI/Icon2/player-track-next" }
            }
            Fact { id: now; objectName: "m_CurrentTimeText"; anchors { left: speed.right; leftMargin: Style.space } width: 152; height: parent.height }
            Slider { objectName: "m_ProgressSlider"; anchors { left: now.right; right: total.left; leftMargin: Style.gap; rightMargin: Style.space; verticalCenter: parent.verticalCenter } }
            Fact { id: total; objectName: "m_TotalTimeText"; anchors { right: parent.right; rightMargin: Style.gap } width: 152; height: parent.height }
        }
    }

    DialogFrame {
        objectName: "m_MinSpacePanel"
        active: false
        title: "Preview.SpacingTitle"
        cardSize: "880x480"
        Label {
            anchors { left: parent.left; right: parent.right; margins: 48; top: parent.top; topMargin: 128 }
            height: 80
            text: "Preview.SpacingHint"
            alignment: Qt.AlignCenter
            bestFit: true
            color: Style.quietText
        }
        InputField {
            objectName: "m_MinSpaceInputField"
            anchors { horizontalCenter: parent.horizontalCenter; top: parent.top; topMargin: 224 }
            width: 240
            contentType: InputFieldBase.IntegerNumber
            characterLimit: 3
            clearable: false
            fontSize: Style.title
        }
        Row {
            anchors { horizontalCenter: parent.horizontalCenter; bottom: parent.bottom; bottomMargin: 48 }
            spacing: Style.gap
            LabelButton { objectName: "m_CancelMinSpaceButton"; width: 320; kind: "secondary"; text: "90001" }
            LabelButton { objectName: "m_ConfirmMinSpaceButton"; width: 320; text: "90002" }
        }
    }
}
