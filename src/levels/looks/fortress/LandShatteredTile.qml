import QtQuick
import QtQuick3D
import Forms

// Ground in pieces that hold together until something comes over them.
Node {
    id: ground
    property bool broken: false
    property real depth: 0

    onBrokenChanged: {
        collapse.stop();
        depth = 0;
        if (broken) collapse.start();
    }
    NumberAnimation { id: collapse; target: ground; property: "depth"; from: 0; to: 1; duration: 1100; easing.type: Easing.InQuad }

    component Piece: Model {
        property real haste: 1
        property vector3d tilt
        y: -1.6 * haste * ground.depth
        eulerRotation: tilt.times(ground.depth)
        visible: ground.depth < 1
        materials: Checkered { tile: ground }
    }

    Piece {
        haste: 1.2; tilt: Qt.vector3d(30, 10, 20)
        geometry: Sculpture {
            SolidBox { size: "0.2,0.16,0.25"; position: "-0.142,-0.082,0.117"; rotation: "0,3,2"; radius: 0.02; color: "#e3b98a" }
            SolidBox { size: "0.15,0.3,0.17"; position: "-0.14,-0.27,0.11"; rotation: "4,20,8"; radius: 0.03; steps: 1; color: "#b97d4c" }
        }
    }
    Piece {
        haste: 0.8; tilt: Qt.vector3d(-20, 30, -35)
        geometry: Sculpture {
            SolidBox { size: "0.25,0.15,0.2"; position: "0.115,-0.08,0.143"; rotation: "0,-4,-2"; radius: 0.02; color: "#dba873" }
            SolidBox { size: "0.17,0.24,0.13"; position: "0.12,-0.25,0.14"; rotation: "6,-15,0"; radius: 0.03; steps: 1; color: "#a96f42" }
        }
    }
    Piece {
        haste: 1; tilt: Qt.vector3d(-40, 0, 25)
        geometry: Sculpture {
            SolidBox { size: "0.23,0.15,0.19"; position: "-0.125,-0.084,-0.145"; rotation: "2,-3,0"; radius: 0.02; color: "#dba873" }
            SolidBox { size: "0.15,0.2,0.12"; position: "-0.12,-0.23,-0.14"; rotation: "0,25,5"; radius: 0.03; steps: 1; color: "#a96f42" }
        }
    }
    Piece {
        haste: 1.35; tilt: Qt.vector3d(25, -25, -15)
        geometry: Sculpture {
            SolidBox { size: "0.21,0.16,0.24"; position: "0.135,-0.083,-0.12"; rotation: "-2,4,1"; radius: 0.02; color: "#e3b98a" }
            SolidBox { size: "0.14,0.32,0.15"; position: "0.13,-0.28,-0.11"; rotation: "-5,10,-6"; radius: 0.03; steps: 1; color: "#b97d4c" }
        }
    }
    Piece {
        haste: 0.7; tilt: Qt.vector3d(50, 60, 30)
        geometry: Sculpture {
            SolidBox { size: "0.09,0.13,0.09"; position: "0.0,-0.07,0.0"; rotation: "3,38,4"; radius: 0.015; color: "#efc99a" }
        }
    }
}
