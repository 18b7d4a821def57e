#pragma once
#include <functional>
#include <QString>

// What a dialog asks; texts are localized already.
struct DialogParams {
    int Mode = 0;  // number of buttons: 1 confirm, 2 confirm and cancel, 3 confirm, cancel and a third one
    QString Title;
    QString Message;
    bool PauseGame = false;
    QString ConfirmText;  // "OK" when empty; the others alike
    std::function<void(const QString& userData)> OnClickConfirm;
    QString CancelText;
    std::function<void(const QString& userData)> OnClickCancel;
    QString CloseText;
    std::function<void(const QString& userData)> OnClickClose;
    QString UserData;  // handed to whichever callback runs
};
