#pragma once
#include <QStringList>

enum class TipsType {
    None = 0,
    WordTips = 1,             // a text with buttons
    BlackBackgroundTips = 2,  // a notice that goes by itself
    WarningTips = 3,          // the same, as a warning
    SpritesTips = 4           // pages of pictures
};

enum class ButtonType {
    None = 0,
    Confirm = 1,  // and cancel
    Cancel = 2,   // the same, the other way round
    Understood = 3
};

// What the tips form shows; made from rows of the table "TipsInfo".
struct TipsInfo {
    int Id = 0;
    ::TipsType TipsType{};
    ::ButtonType ButtonType{};
    QStringList PictureNames;
    QStringList Prompts;  // in the language of the user; to each picture belongs one

    static constexpr int FirstTipsId = 100001;  // lower numbers are levels

    static TipsInfo GetTipsInfoByTipsId(int tipsId);
    // What all rows say that belong to this level, those of the last row first. A row names its levels: "1003",
    // "1001&1004" or "1001-1005".
    static TipsInfo GetTipsInfoByLevelId(int currentLevelId);
};
