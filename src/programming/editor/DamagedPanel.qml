import QtQuick
import Ui

// In place of a program that can't be opened.
Widget {
    takesTouches: true
    Ground {}
    ErrorState { anchors.centerIn: parent; width: 900; title: "Program.Damaged"; hint: "Program.DamagedHint" }
}
