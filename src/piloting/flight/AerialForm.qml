import QtQuick
import Ui

PilotControls {
    leftColumn: [
        GlassButton {
            property bool isOn: true
            objectName: "m_OpenOrCloseVideoButton"
            width: 160
            glass: isOn ? Style.glass : "#d9ffffff"
            content: isOn ? "white" : "black"
            labelColor: isOn ? "#85f2de" : "black"
            labelName: "m_OpenOrCloseVideoText"
            icon: isOn ? "UI/Icon2/video" : "UI/Icon2/video-off"
            text: "Flight.TurnVideoOff"
        },
        GlassButton { objectName: "m_OptionsButton"; width: 160; icon: "UI/Icon2/sparkles"; text: "Flight.Tricks" }
    ]
    rightColumn: CameraButtons {}
    notes: RecordingTime {}

    SpecialMotionsPanel { objectName: "m_SpecialMotionsPanel"; anchors.fill: parent; active: false }
    OptionsPanel { objectName: "m_OptionsPanel"; anchors.fill: parent; active: false }
}
