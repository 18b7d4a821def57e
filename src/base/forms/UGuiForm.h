#pragma once
#include "engine/frame/EventPool.h"
#include "engine/ui/FormLogic.h"

// Base of every screen: sets up its canvas, and fades and closes it.
class UGuiForm : public FormLogic {
public:
    static constexpr int DepthFactor = 100;         // between two forms of one group
    static constexpr int GroupDepthFactor = 10000;  // between two groups

    void OnInit(std::any userData) override;
    void OnOpen(std::any userData) override;
    void OnDepthChanged(int uiGroupDepth, int depthInUIGroup) override;

    virtual bool LeavesSticks() const { return false; }  // to a pilot whose screen it lies over

    void Close(bool ignoreFade = true, float duration = 0.3f);
    std::optional<int> PlayUISound(int uiSoundId);

    int Depth() const { return GetCanvas()->SortingOrder(); }
    int OriginalDepth() const { return m_OriginalDepth; }

protected:
    void FadeInAlpha(float duration);
    void FadeOutAlpha(float duration);

private:
    void UpdateSafeAreaRectTransform(Widget* safeAreaPanel);

    int m_OriginalDepth = 0;
    RoutineHandle m_Fade;
};
