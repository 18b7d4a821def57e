import QtQuick
import Ui

// A row of the list of positions.
Widget {
    sizeDelta: "392x44"
    component Value: Label {
        width: 98
        height: 44
        alignment: Qt.AlignRight | Qt.AlignVCenter
        fontSize: Style.small
        color: "white"
    }
    Row {
        Value { objectName: "m_IDText"; bold: true }
        Value { objectName: "m_XPositionText" }
        Value { objectName: "m_YPositionText" }
        Value { objectName: "m_ZPositionText" }
    }
}
