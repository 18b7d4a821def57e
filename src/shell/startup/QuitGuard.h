#pragma once
#include <QObject>

class QQuickWindow;

// Asks the user before the application quits.
class QuitGuard : public QObject {
public:
    explicit QuitGuard(QQuickWindow& window);

protected:
    bool eventFilter(QObject* window, QEvent* event) override;

private:
    void Ask();
    bool m_Quitting = false;  // the user wants to
};
