#pragma once
#include <QObject>

#include <memory>

class QQuickWindow;

// Asks the user before the application quits.
class QuitGuard : public QObject {
public:
    explicit QuitGuard(QQuickWindow& window);

protected:
    bool eventFilter(QObject* window, QEvent* event) override;

private:
    struct Question {};
    void Ask();
    std::weak_ptr<Question> m_Question;  // lives as long as the dialog that holds its answer
    bool m_Quitting = false;             // the user wants to
};
