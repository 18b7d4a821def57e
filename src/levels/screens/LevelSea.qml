import QtQuick

// Behind the choice of chapters and levels: the sea in which their islands lie.
Item {
    id: sea
    anchors.fill: parent
    Rectangle {
        anchors.fill: parent
        gradient: Gradient {
            GradientStop { position: 0; color: "#4bb4ec" }
            GradientStop { position: 1; color: "#8be0ee" }
        }
    }
    Repeater {  // ripples, spread evenly but in no rows
        model: 28
        Rectangle {
            x: sea.width * ((index * 0.618) % 1)
            y: 130 + (sea.height - 130) * (index + 0.5) / 28  // below the title
            width: 40 + 60 * ((index * 0.377) % 1)
            height: 4
            radius: 2
            color: "#59ffffff"
        }
    }
    DriftingCloud { y: sea.height * 0.13; width: 260; opacity: 0.55; start: 0.15; duration: 61000 }
    DriftingCloud { y: sea.height * 0.8; width: 340; opacity: 0.65; start: 0.4; duration: 47000 }
}
