#pragma once
#include "engine/frame/Tween.h"
#include "engine/ui/Label.h"
#include "engine/ui/TipInfo.h"

// One strip of the tips form; free for reuse while it is inactive.
class TipItem {
public:
    static constexpr qreal HiddenX = 1200;  // beyond the edge of the screen, for those that slide in

    explicit TipItem(Widget& root);
    Widget& Root() const { return m_Root; }
    const TipInfo& TipItemInfo() const { return m_TipItemInfo; }

    void Initialize(const TipInfo& tipInfo);
    void OnUpdateTipItem();
    void EndSlideIn();  // at its place at once

private:
    void Shutdown();
    void Release();

    Widget& m_Root;
    Label* m_TipText;
    TipInfo m_TipItemInfo;
    Tween m_FadeInTween, m_FadeOutTween;
};
