#include "base/QuitGuard.h"

#include "base/forms/Ask.h"
#include "base/forms/UIExtension.h"
#include "engine/device/Device.h"

#include <algorithm>
#include <QEvent>
#include <QQuickWindow>

QuitGuard::QuitGuard(QQuickWindow& window) { window.installEventFilter(this); }

std::shared_ptr<const QuitReason> QuitGuard::Add(QuitReason reason) {
    std::erase_if(m_Reasons, [](const auto& entry) { return entry.second.expired(); });
    const auto added = std::make_shared<const QuitReason>(std::move(reason));
    m_Reasons[++m_LastNumber] = added;
    return added;
}

void QuitGuard::ConfirmQuitDialog() {
    const auto ask = [](std::function<void()> quit) { return QuitAnyway("90115", std::move(quit)); };
    m_AlwaysAsk = Add({.holds = [] { return true; }, .dialog = ask, .delaysLogout = false});
}

// Whoever quits, the system or the application itself, closes the window first.
bool QuitGuard::eventFilter(QObject*, QEvent* event) {
    if (event->type() != QEvent::Close || m_Quitting || FirstObjection(0) == m_Reasons.end()) return false;
    event->ignore();
    Quit();
    return true;
}

void QuitGuard::Quit() {
    if (m_Question.expired()) Quit(0);
}

void QuitGuard::Quit(int number) {
    const auto objection = FirstObjection(number);
    if (objection == m_Reasons.end()) {
        m_Quitting = true;
        return Device::Current().Quit();
    }
    const auto question = std::make_shared<char>();
    m_Question = question;
    DialogParams dialog = objection->second.lock()->dialog([this, next = objection->first + 1] { Quit(next); });
    dialog.OnClickConfirm = [question, confirm = std::move(dialog.OnClickConfirm)](const QString& userData) {
        if (confirm) confirm(userData);
    };
    UIExtension::OpenDialog(dialog);
}

QuitGuard::Reasons::const_iterator QuitGuard::FirstObjection(int number) const {
    return std::find_if(m_Reasons.lower_bound(number), m_Reasons.end(), [](const auto& entry) {
        const auto reason = entry.second.lock();
        return reason && reason->dialog && reason->holds();
    });
}

bool QuitGuard::DelaysLogout() const {
    return std::ranges::any_of(m_Reasons, [](const auto& entry) {
        const auto reason = entry.second.lock();
        return reason && reason->delaysLogout && reason->holds();
    });
}
