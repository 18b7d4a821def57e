#include "engine/ui/Backdrop.h"

static std::vector<Backdrop*> s_Shown;  // from oldest to newest

Backdrop::~Backdrop() { Join(false); }

bool Backdrop::IsAnyShown() { return !s_Shown.empty(); }

void Backdrop::componentComplete() {
    Widget::componentComplete();
    Join(isVisible());
}

void Backdrop::itemChange(ItemChange change, const ItemChangeData& data) {
    Widget::itemChange(change, data);
    if (change == ItemVisibleHasChanged && isComponentComplete()) Join(data.boolValue);
}

void Backdrop::Join(bool isShown) {
    std::erase(s_Shown, this);
    if (isShown) s_Shown.push_back(this);
    for (Backdrop* backdrop : s_Shown) {
        const bool dims = backdrop == s_Shown.back();
        if (std::exchange(backdrop->m_Dims, dims) != dims) emit backdrop->DimsChanged();
    }
}
