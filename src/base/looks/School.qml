import QtQuick
import QtQuick3D
import Forms

// What stands around the flying field: a school, trees and hills. Its windows are lit at night.
Node {
    id: school
    property color tintColor: "#a4a4a4"
    readonly property real daylight: Math.min(1, tintColor.hsvValue / 0.64)

    Model {
        castsShadows: false
        receivesShadows: false
        geometry: Sculpture {
            SolidGroup {  // hills
                SolidBox { size: "1,1,1"; radius: 0.5; steps: 8; scale: "170,34,70"; position: "-60,-5,-150"; color: "#79c97b" }
                SolidBox { size: "1,1,1"; radius: 0.5; steps: 8; scale: "150,48,70"; position: "70,-8,-165"; color: "#69bd77" }
                SolidBox { size: "1,1,1"; radius: 0.5; steps: 8; scale: "70,38,170"; position: "-160,-7,0"; color: "#69bd77" }
                SolidBox { size: "1,1,1"; radius: 0.5; steps: 8; scale: "70,30,170"; position: "160,-5,20"; color: "#79c97b" }
                SolidBox { size: "1,1,1"; radius: 0.5; steps: 8; scale: "190,36,70"; position: "10,-6,160"; color: "#79c97b" }
            }
            SolidGroup {  // the school
                position: "2,0,-52"
                SolidBox { size: "36,7,9"; position: "0,3.5,0"; radius: 0.2; color: "#ffffff" }
                SolidBox { size: "37.5,1.2,10.5"; position: "0,7.5,0"; radius: 0.5; color: "#3f7df0" }
                SolidBox { size: "9,10,11.2"; position: "0,5,0"; radius: 0.2; color: "#f4f7fb" }
                SolidLathe { position: "0,10,0"; rotation: "0,45,0"; outline: "7.8,0 0,4.4"; steps: 4; color: "#2f6bf0" }
                SolidLathe { rotation: "90,0,0"; position: "0,8,5.55"; outline: "0,0 1.2,0 1.2,0.2 0,0.25"; steps: 28; color: "#ffc94d" }
                SolidBox { size: "0.16,0.9,0.1"; position: "0,8.35,5.83"; radius: 0.05; color: "#16243b" }
                SolidBox { size: "0.6,0.16,0.1"; position: "0.25,8,5.83"; radius: 0.05; color: "#16243b" }
                SolidBox { size: "2.8,4,0.4"; position: "0,2,5.55"; radius: 0.2; color: "#2f6bf0" }
                SolidTube { path: "0,14,0 0,19,0"; radius: 0.09; color: "#5b6d88" }
                SolidBox { size: "2.6,1.4,0.08"; position: "1.35,18.2,0"; radius: 0.04; color: "#ffc94d" }
            }
            Tree { copies: 4; step: "7,0,1.5"; scale: "2.2,2.2,2.2"; position: "-52,0,-48" }
            Tree { copies: 4; step: "7.5,0,-1"; scale: "2.4,2.4,2.4"; position: "27,0,-46" }
            Tree { copies: 5; step: "-1.5,0,13"; scale: "2.5,2.5,2.5"; position: "-46,0,-28" }
            Tree { copies: 5; step: "1.5,0,13"; scale: "2.3,2.3,2.3"; position: "47,0,-26" }
            Tree { copies: 8; step: "12,0,0.7"; scale: "2.4,2.4,2.4"; position: "-42,0,46" }
        }
        materials: Paint {
            gloss: 0
            tint: Qt.rgba(0.2 + 0.8 * school.daylight, 0.3 + 0.7 * school.daylight, 0.5 + 0.5 * school.daylight, 1)
        }
    }
    Model {  // windows
        castsShadows: false
        receivesShadows: false
        geometry: Sculpture {
            SolidGroup {
                copies: 2; step: "0,3.1,0"; position: "2,1.9,-47.45"
                SolidBox { copies: 4; step: "3,0,0"; size: "1.7,1.6,0.2"; position: "-16,0,0"; radius: 0.1; steps: 1 }
                SolidBox { copies: 4; step: "3,0,0"; size: "1.7,1.6,0.2"; position: "7,0,0"; radius: 0.1; steps: 1 }
            }
        }
        materials: PrincipledMaterial {
            lighting: PrincipledMaterial.NoLighting
            baseColor: school.daylight > 0.5 ? "#9ccaf5" : "#ffd98a"
        }
    }
}
