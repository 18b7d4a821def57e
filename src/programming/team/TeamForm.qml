import QtQuick
import Ui

// A bar above the editor page.
Widget {
    Widget {
        objectName: "m_SafeAreaPanel"
        anchors.fill: parent
        EditorBar {
            id: bar
            anchors { left: parent.left; right: parent.right; top: parent.top }
            BarButton { objectName: "m_SaveButton"; icon: "UI/Icon2/device-floppy"; text: "30222" }
            BarButton { objectName: "m_GenerateButton"; icon: "UI/Icon2/sparkles"; text: "Program.CreateShow" }
            BarButton { objectName: "m_FormationButton"; icon: "UI/Icon2/plane-departure"; text: "Program.FlyShow" }
        }
        DamagedPanel {
            objectName: "m_DamagedPanel"
            anchors { left: parent.left; right: parent.right; top: bar.bottom; bottom: parent.bottom }
        }
    }
    FormationLargeDialog { objectName: "m_LargeDialog"; active: false }
}
