import QtQuick
import Ui

PilotControls {
    scenery: [
        CrossImage {},
        Picture { objectName: "m_DamageImage"; anchors.fill: parent; color: "#b3f5333f" }
    ]
    rightColumn: CameraButtons {}
    notes: [
        HitPointsGauge {},
        RecordingTime {}
    ]

    FireButton { side: "Left" }
    FireButton { side: "Right" }

    SpecialMotionsPanel { objectName: "m_SpecialMotionsPanel"; anchors.fill: parent; active: false }
}
