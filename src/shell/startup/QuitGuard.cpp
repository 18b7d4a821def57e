#include "shell/startup/QuitGuard.h"

#include "base/forms/UIExtension.h"
#include "base/GameEntry.h"
#include "engine/data/Localization.h"
#include "engine/device/Device.h"

#include <QEvent>

QuitGuard::QuitGuard(QQuickWindow& window) { window.installEventFilter(this); }

// Whoever quits, the system or the application itself, closes the window first.
bool QuitGuard::eventFilter(QObject*, QEvent* event) {
    if (event->type() != QEvent::Close || m_Quitting) return false;
    event->ignore();
    Ask();
    return true;
}

void QuitGuard::Ask() {
    if (!m_Question.expired()) return;
    const auto question = std::make_shared<Question>();
    m_Question = question;
    const Localization& texts = GameEntry::Localization();
    DialogParams dialog;
    dialog.Mode = 2;
    dialog.Title = texts.GetString("20015");
    dialog.Message = texts.GetString("90115");
    dialog.ConfirmText = texts.GetString("90002");
    dialog.OnClickConfirm = [this, question](const QString&) {
        m_Quitting = true;
        Device::Current().Quit();
    };
    dialog.CancelText = texts.GetString("90001");
    UIExtension::OpenDialog(dialog);
}
