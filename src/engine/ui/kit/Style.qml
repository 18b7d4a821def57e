pragma Singleton
import QtQuick

// Colours, sizes and times of every screen, in canvas units.
QtObject {
    // Grounds, from back to front.
    readonly property color ground: "#eef3fb"
    readonly property color card: "#ffffff"
    readonly property color sunken: "#f1f5fb"     // fields and tracks on a card
    readonly property color backdrop: "#73101c33" // behind dialogs
    readonly property color line: "#d5deeb"
    readonly property color track: "#c3cfe0"      // of a slider, and of a switch that is off
    readonly property color shadow: "#1f1b3a6b"

    readonly property color text: "#16243b"
    readonly property color quietText: "#5a6b85"
    readonly property color disabledText: "#9eabbe"
    readonly property color disabled: "#e3e9f2"

    // The one strong colour: what a finger may press, and what is chosen.
    readonly property color accent: "#2563eb"
    readonly property color accentPressed: "#1a49b8"
    readonly property color accentSoft: "#e2ebff"
    readonly property color textOnAccent: "#ffffff"

    readonly property color good: "#16a34a"
    readonly property color goodSoft: "#dcf5e5"
    readonly property color warning: "#d97706"
    readonly property color danger: "#dc2f3c"
    readonly property color dangerPressed: "#ab1f2b"
    readonly property color dangerSoft: "#fde8ea"

    // On live video and in worlds: the ground of controls and readings, denser where more is to be read, and what is lit.
    readonly property color glass: "#a6101c33"
    readonly property color denseGlass: "#d9101c33"
    readonly property color lit: "#86f4de"

    readonly property int display: 64
    readonly property int title: 44
    readonly property int heading: 36
    readonly property int body: 30
    readonly property int small: 25

    readonly property int gap: 16        // between things that belong together
    readonly property int space: 32      // between groups, and around the content of a card
    readonly property int touch: 88      // smallest height of what a finger presses
    readonly property int icon: 44

    readonly property int radius: 20
    readonly property int cardRadius: 32

    // Milliseconds; a screen that nobody watches shows its final state at once.
    readonly property int quick: Qt.platform.pluginName === "offscreen" ? 0 : 120
    readonly property int calm: 2 * quick
}
