import QtQuick
import Ui

// A field to type in. It may be wrong, which its caller finds out; a password can be looked at.
InputFieldBase {
    id: root
    property bool isWrong: false
    property bool clearable: true
    property alias icon: icon.source
    property int fontSize: Style.body

    readonly property bool isPassword: contentType === InputFieldBase.Password
    readonly property bool isNumber: contentType === InputFieldBase.IntegerNumber || contentType === InputFieldBase.DecimalNumber

    implicitWidth: 560
    implicitHeight: Style.touch
    textItem: input
    onEditingBegan: if (isNumber) input.selectAll()  // or 5 and 30 would be 530
    Rectangle {
        anchors.fill: parent
        radius: Style.radius
        color: !root.interactableInHierarchy ? Style.disabled : root.focused ? Style.card : Style.sunken
        border.width: root.focused || root.isWrong ? 4 : 2
        border.color: root.isWrong ? Style.danger : root.focused ? Style.accent : Style.line
    }
    Picture {
        id: icon
        anchors { left: parent.left; leftMargin: 24; verticalCenter: parent.verticalCenter }
        width: source === "" ? 0 : Style.icon
        height: Style.icon
        visible: source !== ""
        color: root.focused ? Style.accent : Style.quietText
    }
    TextInput {
        id: input
        anchors {
            left: icon.right; leftMargin: icon.visible ? Style.gap : 0
            right: action.active ? action.left : parent.right; rightMargin: action.active ? 0 : 24
            top: parent.top; bottom: parent.bottom
        }
        clip: true
        enabled: root.interactableInHierarchy
        activeFocusOnPress: false  // a finger may only be scrolling past
        selectByMouse: true
        verticalAlignment: TextInput.AlignVCenter
        color: root.interactableInHierarchy ? Style.text : Style.disabledText
        selectionColor: Style.accent
        selectedTextColor: Style.textOnAccent
        font.family: InterfaceFont.family
        font.pixelSize: root.fontSize
        validator: root.validator
        echoMode: root.isPassword && !action.revealed ? TextInput.Password : TextInput.Normal
        KeyNavigation.tab: root.next instanceof InputFieldBase ? root.next.textItem : null
        // Otherwise addresses, and names and passwords of Wi-Fis, begin with a capital letter.
        inputMethodHints: Qt.ImhNoAutoUppercase
                          | (root.isNumber ? Qt.ImhFormattedNumbersOnly
                             : root.isPassword ? Qt.ImhSensitiveData | Qt.ImhNoPredictiveText
                             : root.contentType === InputFieldBase.EmailAddress ? Qt.ImhEmailCharactersOnly : Qt.ImhNone)
        HoverHandler { cursorShape: Qt.IBeamCursor }
        TapHandler { enabled: root.isNumber; onTapped: if (root.focused) input.selectAll() }  // or it sets the cursor
        Label {
            anchors.fill: parent
            visible: input.text === "" && input.preeditText === ""
            text: root.placeholder
            fontSize: root.fontSize
            color: Style.disabledText
        }
    }
    Loader {
        id: action
        property bool revealed: false
        anchors { right: parent.right; verticalCenter: parent.verticalCenter }
        active: root.text !== "" && root.interactableInHierarchy && (root.isPassword || root.clearable && root.focused)
        sourceComponent: ButtonBase {
            width: Style.touch
            height: Style.touch
            onClicked: root.isPassword ? action.revealed = !action.revealed : input.clear()
            Picture {
                anchors.centerIn: parent
                width: Style.icon
                height: Style.icon
                source: !root.isPassword ? "UI/Icon2/x" : action.revealed ? "UI/Icon2/eye-off" : "UI/Icon2/eye"
                color: parent.pressed ? Style.accent : Style.quietText
            }
        }
    }
}
