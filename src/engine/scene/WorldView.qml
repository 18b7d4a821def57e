import QtQuick
import QtQuick3D

// Where a WorldMirror shows a world.
View3D {
    id: view

    readonly property Node looks: looks
    readonly property Node eye: eye
    property real fieldOfView: 60
    property real nearPlane: 0.03
    property real farPlane: 1000
    property bool orthographic: false
    property real orthographicSize: 5
    property bool showsSky: true
    property color background

    camera: orthographic ? orthographicCamera : perspectiveCamera
    environment: SceneEnvironment {
        antialiasingMode: SceneEnvironment.MSAA
    }

    Binding {
        target: view.environment
        property: "backgroundMode"
        value: SceneEnvironment.Color
        when: !view.showsSky
    }
    Binding {
        target: view.environment
        property: "clearColor"
        value: view.background
        when: !view.showsSky
    }

    Node {
        id: eye
        PerspectiveCamera {
            id: perspectiveCamera
            fieldOfView: view.fieldOfView
            clipNear: view.nearPlane
            clipFar: view.farPlane
        }
        OrthographicCamera {
            id: orthographicCamera
            horizontalMagnification: Math.max(1, view.height) / (2 * view.orthographicSize)
            verticalMagnification: horizontalMagnification
            clipNear: view.nearPlane
            clipFar: view.farPlane
        }
    }
    Node {
        id: looks
    }
}
