import QtQuick
import Ui

// A place to press without looks of its own: what lies inside says what it is.
ButtonBase {
    opacity: pressed ? 0.7 : 1
}
