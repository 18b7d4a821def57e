import QtQuick
import Ui

Widget {
    id: form
    property bool inFlight: false  // then it leaves the view ahead free
    takesTouches: true
    Backdrop {}

    component DialogButton: LabelButton {
        labelName: "m_Text"
        width: 280
    }
    Card {
        anchors.horizontalCenter: parent.horizontalCenter
        y: form.inFlight ? 144 : (parent.height - height) / 2
        width: 960
        height: content.implicitHeight + 2 * padding
        readonly property int padding: 48
        Column {
            id: content
            anchors { left: parent.left; right: parent.right; top: parent.top; margins: parent.padding }
            spacing: Style.space
            Label {
                objectName: "m_TitleText"
                visible: text !== ""
                width: parent.width
                alignment: Qt.AlignCenter
                fontSize: Style.title
                bold: true
            }
            Label {
                objectName: "m_MessageText"
                width: parent.width
                alignment: Qt.AlignCenter
                color: Style.quietText
            }
            Item {
                width: parent.width
                height: Style.touch + Style.gap
                Row {
                    anchors { horizontalCenter: parent.horizontalCenter; bottom: parent.bottom }
                    Widget {
                        objectName: "m_ModeObjects0"
                        active: false
                        implicitWidth: one.width; implicitHeight: one.height
                        DialogButton { id: one; objectName: "m_ConfirmButtons0" }
                    }
                    Widget {
                        objectName: "m_ModeObjects1"
                        active: false
                        implicitWidth: two.width; implicitHeight: two.height
                        Row {
                            id: two
                            spacing: Style.gap
                            DialogButton { objectName: "m_CancelButtons0"; kind: "secondary" }
                            DialogButton { objectName: "m_ConfirmButtons1" }
                        }
                    }
                    Widget {
                        objectName: "m_ModeObjects2"
                        implicitWidth: three.width; implicitHeight: three.height
                        Row {
                            id: three
                            spacing: Style.gap
                            DialogButton { objectName: "m_CloseButtons0"; kind: "quiet" }
                            DialogButton { objectName: "m_CancelButtons1"; kind: "secondary" }
                            DialogButton { objectName: "m_ConfirmButtons2" }
                        }
                    }
                }
            }
        }
    }
}
