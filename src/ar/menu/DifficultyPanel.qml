import QtQuick
import Ui

Widget {
    id: panel
    property int game: 1
    property real gameCentre: 0  // of the button that the arrow points to
    readonly property color gameColor: ["", "#15803d", "#fbbf24", "#2563eb", "#ea580c", "#dc2f3c"][game]
    readonly property color textOnGame: game === 2 ? Style.text : "white"
    objectName: "m_DifficultyPanel"
    implicitWidth: modes.width + 2 * Style.space
    implicitHeight: modes.height + 2 * Style.space

    Rectangle { x: panel.gameCentre - panel.x - width / 2; y: -20; width: 56; height: 56; rotation: 45; color: Style.card }
    Card { anchors.fill: parent; takesTouches: true }
    Row {
        id: modes
        anchors.centerIn: parent
        spacing: Style.gap
        component Mode: DifficultyButton { color: panel.gameColor; textColor: panel.textOnGame }
        Mode { name: "Easy"; title: "ARGames.Easy" }
        Mode { name: "Hard"; title: "ARGames.Hard" }
        Mode { name: "Hardest"; title: "ARGames.Hardest" }
    }
}
