#include "engine/ui/Ground.h"

#include <algorithm>

static std::vector<const Ground*> s_Grounds;

Ground::Ground(QQuickItem* parent) : Widget(parent) { s_Grounds.push_back(this); }

Ground::~Ground() { std::erase(s_Grounds, this); }

bool Ground::Hides(const QQuickItem& behind) {
    const QRectF area =
        behind.mapRectToScene(behind.boundingRect()).adjusted(1, 1, -1, -1);  // scaled sizes are inexact
    return std::ranges::any_of(s_Grounds, [&](const Ground* ground) {
        return ground->window() == behind.window() && ground->isVisible() && ground->IsOpaque() &&
               ground->mapRectToScene(ground->boundingRect()).contains(area);
    });
}

bool Ground::IsOpaque() const {
    const QQuickItem* item = this;
    while (item && item->opacity() == 1) item = item->parentItem();
    return !item;
}
