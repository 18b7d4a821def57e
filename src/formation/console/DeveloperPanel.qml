import QtQuick
import Ui

Widget {
    id: root
    property bool testQROn: false
    width: 640
    height: 560
    takesTouches: true
    Rectangle { anchors.fill: parent; radius: Style.radius; color: Style.sunken; border { width: 2; color: Style.line } }
    Row {
        x: 16
        y: 16
        spacing: 12
        LabelButton { objectName: "m_SkipButton"; kind: "secondary"; text: "Formation.Skip" }
        LabelButton { objectName: "m_TestQRButton"; kind: root.testQROn ? "primary" : "secondary"; text: "60010" }
        InputField { objectName: "m_UploadTimeoutInputField"; width: 160; contentType: InputFieldBase.IntegerNumber; clearable: false }
    }
    Label { objectName: "m_NetDevicesText"; x: 16; y: 120; width: 300; height: 424; alignment: Qt.AlignLeft | Qt.AlignTop; bestFit: true; smallestSize: 8; largestSize: 20 }
    Label { objectName: "m_LinkedPlanesText"; x: 324; y: 120; width: 300; height: 424; alignment: Qt.AlignLeft | Qt.AlignTop; bestFit: true; smallestSize: 8; largestSize: 20 }
}
