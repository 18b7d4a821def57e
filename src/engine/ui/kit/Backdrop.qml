import QtQuick
import Ui

BackdropBase {
    id: root
    anchors.fill: parent
    Rectangle {
        id: shade
        anchors.fill: parent
        color: Style.backdrop
    }
    states: State {
        name: "covered"
        when: !root.dims
        PropertyChanges { target: shade; opacity: 0 }
    }
    transitions: Transition {
        to: "covered"  // while the one in front fades in
        NumberAnimation { property: "opacity"; duration: Style.quick }
    }
}
