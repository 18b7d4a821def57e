import QtQuick
import Ui

// Behind it are the drone's picture, the world of the game and the game's own screen.
PilotControls {
    property int originalDepth: 20  // room for the game between the world and this screen
    hasVideo: false
    scenery: [
        VideoMask { anchors.fill: parent },
        CrossImage {},
        Picture { objectName: "m_DamageImage"; anchors.fill: parent; color: "#b3f5333f" }
    ]
    leftColumn: HitPointsGauge { width: 400 }  // the middle belongs to the game

    FireButton { side: "Left" }
    FireButton { side: "Right" }
}
