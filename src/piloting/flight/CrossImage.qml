import QtQuick
import Ui

// White on dark, so that it reads well over any picture.
Picture {
    objectName: "m_CrossImage"
    sizeDelta: "120x120"
    Rectangle { z: -1; anchors { fill: parent; margins: 8 } radius: width / 2; color: "#66101c33" }
}
