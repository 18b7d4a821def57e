import QtQuick
import Ui

// Fills a place where something went wrong: says what, and offers to try again.
EmptyState {
    icon: "UI/Icon2/alert-triangle"
    color: Style.danger
    background: Style.dangerSoft
}
