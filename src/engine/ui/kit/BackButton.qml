import QtQuick
import Ui

// The way back, in the same place on every screen: a double tap leads back two of them.
IconButton {
    objectName: "m_ReturnButton"
    x: 48
    y: 32
    icon: "UI/Icon2/arrow-left"
    leadsBack: true
}
