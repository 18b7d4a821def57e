#pragma once
#include "engine/ui/Widget.h"

// Dims what lies behind a dialog. Of several that show only the newest does, so that a dialog over a dialog leaves as
// much of the screen to see as one.
class Backdrop : public Widget {
    Q_OBJECT
    QML_NAMED_ELEMENT(BackdropBase)
    Q_PROPERTY(bool dims MEMBER m_Dims NOTIFY DimsChanged)
public:
    using Widget::Widget;
    ~Backdrop() override;
    static bool IsAnyShown();  // there is a dialog

signals:
    void DimsChanged();

protected:
    void itemChange(ItemChange change, const ItemChangeData& data) override;
    void componentComplete() override;

private:
    void Join(bool isShown);  // or leave those that show
    bool m_Dims = true;
};
