import QtQuick
import Ui

Widget {
    Widget {
        objectName: "m_SafeAreaPanel"
        anchorMin: "0,0"
        anchorMax: "1,1"
        sizeDelta: "0x0"
        Widget {
            objectName: "m_Page"  // where the web page lies
            anchorMin: "0,0"
            anchorMax: "1,1"
            sizeDelta: "0x0"
            takesTouches: true    // or dragging a block would turn the camera as well
            ErrorState {
                objectName: "m_Fault"
                active: false
                anchors.centerIn: parent
                title: "Editor.NoPage"
                hint: "Editor.NoPageHint"
            }
        }
    }
}
