#pragma once
#include "base/forms/UGuiForm.h"
#include "base/tips/TipItem.h"

#include <map>

class WidgetTemplate;

// Lies over every screen and shows short notices. In the programming screens they slide in at the side.
class TipsForm : public UGuiForm {
public:
    void OnInit(std::any userData) override;
    void OnOpen(std::any userData) override;  // a TipInfo to show at once, or nothing
    void OnUpdate(float elapseSeconds, float realElapseSeconds) override;
    bool LeavesSticks() const override { return true; }

    void ShowTips(const TipInfo& tipInfo);
    QString NewestContent(TipsLevel level) const;  // of the tips that show where one of this level would

private:
    using Strips = std::vector<std::unique_ptr<TipItem>>;  // from oldest to newest
    QQuickItem* Parent(TipsLevel level) const;
    TipItem& TakeStrip(QQuickItem* parent);
    void PlaceStrip(TipItem& strip, TipsLevel level, const Strips& others);
    void RefreshSpecialTipsAnchoredPosition3D();

    QQuickItem* m_NormalTipsParent = nullptr;  // arranges its strips itself
    Widget* m_ImportantTipsParent = nullptr;
    Widget* m_SpecialTipsParent = nullptr;
    Widget* m_SpecialImportantTipsParent = nullptr;
    WidgetTemplate* m_TipItemTemplate = nullptr;
    std::map<QQuickItem*, Strips> m_Strips;
};
