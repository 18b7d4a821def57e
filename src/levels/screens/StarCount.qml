import QtQuick
import Ui

// How many stars the user has.
Rectangle {
    property alias textName: count.objectName
    width: count.x + count.implicitWidth + Style.space
    height: Style.touch
    radius: height / 2
    color: Style.card
    Picture { id: star; x: 20; anchors.verticalCenter: parent.verticalCenter; width: 52; height: 52; source: "UI/Icon2/star-filled"; color: "#f5a80a" }
    Label { id: count; anchors { left: star.right; leftMargin: 12; verticalCenter: parent.verticalCenter } fontSize: Style.heading; bold: true }
}
