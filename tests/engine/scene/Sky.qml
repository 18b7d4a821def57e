import QtQuick
import QtQuick3D

Node {
    property SceneEnvironment environment: SceneEnvironment {
        backgroundMode: SceneEnvironment.Color
        clearColor: "skyblue"
    }
}
