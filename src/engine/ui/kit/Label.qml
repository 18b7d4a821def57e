import QtQuick
import Ui

LabelBase {
    id: root
    property alias contentWidth: text.contentWidth
    implicitWidth: text.implicitWidth
    implicitHeight: text.implicitHeight
    color: Style.text
    fontSize: Style.body
    lineCount: text.lineCount
    Text {
        id: text
        anchors.fill: parent
        text: root.displayText
        textFormat: root.isStyled ? Text.RichText : Text.PlainText
        color: root.color
        font: root.font
        lineHeight: root.lineSpacing
        wrapMode: Text.Wrap
        fontSizeMode: root.bestFit ? Text.Fit : Text.FixedSize
        minimumPixelSize: root.smallestSize
        horizontalAlignment: root.alignment & Qt.AlignHorizontal_Mask
        verticalAlignment: root.alignment & Qt.AlignVertical_Mask
    }
}
