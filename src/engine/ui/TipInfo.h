#pragma once
#include <functional>
#include <QString>

enum class TipsLevel : quint8 {
    Black = 1,   // information
    Yellow = 2,  // warning
    Red = 3      // serious warning
};

// A short notice over the current screen.
struct TipInfo {
    QString Content;  // localized and formatted
    TipsLevel Level = TipsLevel::Black;
    std::function<bool()> Condition;  // polled every frame while the tip shows; true ends it
};
