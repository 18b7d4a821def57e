#pragma once
#include "base/forms/DialogParams.h"

#include <map>
#include <memory>
#include <QObject>

class QQuickWindow;

// Why the user shouldn't just leave. While it holds,
// - a dialog that only says why keeps the application open;
// - a dialog with an answer that calls `quit` asks first;
// - without a dialog the application quits all the same, and only the logout waits.
struct QuitReason {
    std::function<bool()> holds;
    std::function<DialogParams(std::function<void()> quit)> dialog = {};
    bool delaysLogout = true;  // of a user whose login has ended elsewhere
};

// Knows what speaks against leaving the application. Screens and services hand in their reasons.
class QuitGuard : public QObject {
public:
    explicit QuitGuard(QQuickWindow& window);

    [[nodiscard]] std::shared_ptr<const QuitReason> Add(QuitReason reason);  // until the last owner lets go of it
    void ConfirmQuitDialog();                                                // from now on the user is always asked

    void Quit();  // or says what speaks against it, as when the window is closed
    bool DelaysLogout() const;

protected:
    bool eventFilter(QObject* window, QEvent* event) override;

private:
    using Reasons = std::map<int, std::weak_ptr<const QuitReason>>;  // in the order in which they came
    Reasons::const_iterator FirstObjection(int number) const;        // from this number on
    void Quit(int number);

    Reasons m_Reasons;
    int m_LastNumber = 0;
    std::shared_ptr<const QuitReason> m_AlwaysAsk;
    std::weak_ptr<char> m_Question;  // lives as long as the dialog that is open
    bool m_Quitting = false;         // nothing speaks against it any more
};
