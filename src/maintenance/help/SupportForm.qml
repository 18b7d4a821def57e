import QtQuick
import Forms
import Ui

Widget {
    DialogFrame {
        title: "Menu.Support"
        cardSize: "960x760"
        IconButton {
            objectName: "m_ReturnButton"
            anchors { right: parent.right; top: parent.top; margins: 28 }
            icon: "UI/Icon2/x"
        }
        Column {
            anchors { left: parent.left; right: parent.right; bottom: parent.bottom; margins: 64 }
            spacing: Style.gap
            component Way: ListRow { width: parent.width; height: 120; opens: true }
            Way { objectName: "m_IntroductionButton"; icon: "UI/Icon2/drone"; title: "Support.Introduction"; note: "Support.IntroductionNote" }
            Way { objectName: "m_ServiceButton"; icon: "UI/Icon2/headset"; title: "Support.Contact"; note: "Support.ContactNote" }
            Way { objectName: "m_ProductSupportButton"; icon: "UI/Icon2/settings"; title: "Support.Service"; note: "Support.ServiceNote" }
            Way { objectName: "m_FeedbackButton"; icon: "UI/Icon2/send"; title: "Support.Feedback"; note: "Support.FeedbackNote" }
        }
    }
    FeedbackPanel { objectName: "m_FeedbackPanel"; active: false }
}
