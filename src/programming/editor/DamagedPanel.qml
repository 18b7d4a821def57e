import QtQuick
import Ui

// In place of a program that can't be opened.
Widget {
    takesTouches: true
    Rectangle { anchors.fill: parent; color: Style.ground }
    ErrorState { anchors.centerIn: parent; width: 900; title: "Program.Damaged"; hint: "Program.DamagedHint" }
}
