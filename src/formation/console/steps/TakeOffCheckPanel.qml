import QtQuick
import Ui

// Where the drones have to stand. The user confirms once they do.
Widget {
    anchors.fill: parent
    takesTouches: true
    PlacementPanel { objectName: "m_PlacementPanel"; anchors { fill: parent; leftMargin: 152 } closable: false }
    BackButton { objectName: "m_CloseTakeOffCheckPanelButton" }
    LabelButton {
        objectName: "m_ConfirmPlacementButton"
        anchors { right: parent.right; bottom: parent.bottom; rightMargin: 48; bottomMargin: 32 }
        width: 460
        height: 104
        icon: "UI/Icon2/check"
        text: "Formation.DronesPlaced"
    }
}
