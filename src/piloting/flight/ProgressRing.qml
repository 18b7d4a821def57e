import QtQuick
import QtQuick.Shapes
import Ui

// A ring that fills clockwise.
SliderBase {
    id: root
    property real thickness: 14
    takesTouches: false
    Shape {
        anchors.fill: parent
        component Arc: ShapePath {
            property real sweep: 360
            fillColor: "transparent"
            strokeWidth: root.thickness
            capStyle: ShapePath.RoundCap
            PathAngleArc {
                centerX: root.width / 2
                centerY: root.height / 2
                radiusX: (root.width - root.thickness) / 2
                radiusY: radiusX
                startAngle: -90
                sweepAngle: sweep
            }
        }
        Arc { strokeColor: Style.glass }
        Arc { strokeColor: root.normalizedValue > 0 ? Style.lit : "transparent"; sweep: 360 * root.normalizedValue }
    }
}
