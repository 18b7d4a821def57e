import QtQuick
import Ui

// Where the drones have to stand. The user confirms once they do.
Widget {
    anchors.fill: parent
    takesTouches: true
    PlacementPanel { objectName: "m_PlacementPanel"; anchors { fill: parent; leftMargin: 152 } closable: false }
    IconButton { objectName: "m_CloseTakeOffCheckPanelButton"; x: 48; y: 32; icon: "UI/Icon2/arrow-left" }
    LabelButton {
        objectName: "m_ConfirmPlacementButton"
        anchors { right: parent.right; bottom: parent.bottom; rightMargin: 48; bottomMargin: 32 }
        width: 460
        height: 104
        icon: "UI/Icon2/check"
        text: "Formation.DronesPlaced"
    }
}
