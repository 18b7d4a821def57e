#pragma once
#include "engine/ui/Widget.h"

// The opaque ground of a page. What it hides needn't be drawn.
class Ground : public Widget {
    Q_OBJECT
    QML_NAMED_ELEMENT(GroundBase)
public:
    explicit Ground(QQuickItem* parent = nullptr);
    ~Ground() override;

    static bool Hides(const QQuickItem& behind);  // a ground covers all of it, and has faded in

private:
    bool IsOpaque() const;
};
