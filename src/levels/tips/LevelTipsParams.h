#pragma once
#include <functional>
#include <QString>

// What the level-tips form is opened with. The callbacks get the text that was given here, and may be missing.
struct LevelTipsParams {
    int Id = 0;              // of the tip, or of a level
    QString CustomUserData;  // a number that the tip mentions
    std::function<void(const QString& userData)> OnClickConfirm;
    std::function<void(const QString& userData)> OnClickCancel;
    std::function<void(const QString& userData)> OnClickUnderstood;
    std::function<void(const QString& userData)> OnBlackBgComplete;
};
