import QtQuick
import QtQuick3D
import Forms

// What lies outside of the workshop: a lawn with a path from the door, trees and hills.
Node {
    Model {
        castsShadows: false
        receivesShadows: false
        geometry: Sculpture {
            SolidBox { size: "80,0.1,80"; position: "0,-0.12,0"; color: "#8fd47f" }
            SolidBox { size: "2.2,0.1,12"; position: "0,-0.1,-9.4"; radius: 0.05; color: "#f1dcb4" }
            SolidBox { size: "1,1,1"; radius: 0.5; steps: 6; scale: "26,9,16"; position: "-14,-1,-34"; color: "#79c97b" }
            SolidBox { size: "1,1,1"; radius: 0.5; steps: 6; scale: "34,12,16"; position: "12,-1.5,-38"; color: "#69bd77" }
            SolidBox { size: "1,1,1"; radius: 0.5; steps: 6; scale: "18,10,40"; position: "-36,-1,6"; color: "#79c97b" }
            SolidBox { size: "1,1,1"; radius: 0.5; steps: 6; scale: "18,14,30"; position: "-40,-2,-18"; color: "#69bd77" }
            Tree { copies: 3; step: "3.4,0,-2.5"; position: "-6,0,-11" }
            Tree { copies: 3; step: "-1.6,0,3.2"; position: "-7.5,0,-5" }
            SolidGroup {  // clouds
                copies: 4; step: "11,1.5,-3"
                SolidBox { size: "1,1,1"; radius: 0.5; steps: 5; scale: "7,2,3"; position: "-22,11,-34"; color: "#ffffff" }
                SolidBox { size: "1,1,1"; radius: 0.5; steps: 5; scale: "3.6,2.8,3"; position: "-21,12,-34"; color: "#ffffff" }
            }
            SolidGroup {
                copies: 3; step: "-3,1.5,12"
                SolidBox { size: "1,1,1"; radius: 0.5; steps: 5; scale: "3,2,7"; position: "-34,11,-12"; color: "#ffffff" }
                SolidBox { size: "1,1,1"; radius: 0.5; steps: 5; scale: "3,2.8,3.6"; position: "-34,12,-11"; color: "#ffffff" }
            }
        }
        materials: Paint { gloss: 0 }
    }
}
