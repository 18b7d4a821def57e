import QtQuick
import Forms
import Ui

Widget {
    FirmwareGroup { id: versions; objectName: "m_PilotFirmwareGroup" }
    FlightLogPanel { anchors { fill: parent; topMargin: versions.height + Style.space } }
}
