#include "engine/ui/FormLogic.h"

#include "engine/frame/Guarded.h"
#include "engine/ui/Button.h"

void FormLogic::SetVisible(bool visible) {
    m_Root->SetActive(visible);
    if (!visible) StopRoutines();
}

void FormLogic::UpdatePanels(float elapseSeconds, float realElapseSeconds) {
    const auto panels = m_Panels;  // an update may create panels
    for (Panel* panel : panels) {
        if (!panel->m_Enabled) continue;
        Guarded(typeid(*panel).name(), &Panel::OnUpdate, panel, elapseSeconds, realElapseSeconds);
    }
}

Panel::Panel(FormLogic& form, Widget& root) : m_Form(form), m_Root(root) {
    m_Form.m_Panels.push_back(this);
    m_VisibleChanged = QObject::connect(&m_Root, &QQuickItem::visibleChanged, [this] { Refresh(); });
}

Panel::~Panel() {
    QObject::disconnect(m_VisibleChanged);
    std::erase(m_Form.m_Panels, this);
}

void Panel::Refresh() {
    const bool enabled = IsActiveAndEnabled();
    if (enabled == m_Enabled) return;
    m_Enabled = enabled;
    if (enabled) {
        OnEnable();
    } else {
        StopRoutines();
        OnDisable();
    }
}

void FormLogic::OnClick(const QString& button, std::function<void()> click) const {
    Find<Button>(button)->onClick.ListenTo(std::move(click));
}

void Panel::OnClick(const QString& button, std::function<void()> click) const {
    Find<Button>(button)->onClick.ListenTo(std::move(click));
}
