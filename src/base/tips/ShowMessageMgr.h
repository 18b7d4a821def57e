#pragma once
#include "base/localization/Text.h"
#include "engine/ui/TipInfo.h"

#include <deque>
#include <mutex>

// Takes short notices from any thread and hands them to the tips form, one a frame.
class ShowMessageMgr {
public:
    void ShowTip(const QString& content, std::function<bool()> func, TipsLevel tipsLevel);

    // Information that goes after `duration` seconds; the time in the queue counts.
    void ShowBlackTip(const QString& content, float duration = 2.5f);
    void ShowBlackTip_L(const QString& id, float duration = 2.5f);
    template <class... Arguments>
    void ShowBlackTipFormat_L(const QString& id, float duration, const Arguments&... args) {
        ShowBlackTip(Text(id, args...), duration);
    }

    void DequeueTips();  // once a frame

    // While the user programs, tips slide in at the side and leave the blocks free.
    static bool UseSpecialTips();

private:
    std::mutex m_Mutex;
    std::deque<TipInfo> m_TipInfoQueue;
};
