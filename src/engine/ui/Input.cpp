#include "engine/ui/Input.h"

#include "engine/device/Device.h"

#include <cassert>
#include <QKeyEvent>
#include <string_view>

static Input* s_Current = nullptr;

Input::Input(QQuickWindow& window) : m_Window(window), m_Dispatcher(PointerDispatcher::Of(window)) {
    s_Current = this;
    window.installEventFilter(this);
    m_Dispatcher.onPointer.ListenTo([this](const PointerDispatcher::Change& change) { Note(change); });
    m_Dispatcher.onWheel.ListenTo([this](QPointF notches) { m_NextScrollDelta += float(notches.y()); });
}

Input::~Input() {
    m_Dispatcher.onPointer.RemoveAllListeners();
    m_Dispatcher.onWheel.RemoveAllListeners();
    if (s_Current == this) s_Current = nullptr;
}

Input& Input::Current() {
    assert(s_Current);
    return *s_Current;
}

void Input::Note(const PointerDispatcher::Change& change) {
    using Phase = PointerDispatcher::Phase;
    if (change.pointerId == 0) m_NextMousePosition = change.position;
    if (change.button == Qt::NoButton) return;
    if (change.button == Qt::LeftButton) m_Fingers[change.pointerId].changes.push_back(change);
    if (change.pointerId == 0 && change.phase != Phase::Move) m_Buttons[change.button].Add(change.phase == Phase::Down);
}

void Input::Update() {
    m_MouseDelta = m_NextMousePosition - m_MousePosition;
    m_MousePosition = m_NextMousePosition;
    m_ScrollDelta = std::exchange(m_NextScrollDelta, 0.f);
    for (auto& [id, button] : m_Buttons) button.Update();
    for (auto& [id, key] : m_Keys) key.Update();
    m_Touches.clear();
    for (auto& [id, finger] : m_Fingers) {
        finger.Update(id);
        if (finger.touch) m_Touches.push_back(*finger.touch);
    }
}

void Input::Switch::Add(bool isDown, quint64 moment) {
    const bool repeats = isDown && moment != 0 && !m_Changes.empty() && m_Changes.back().moment == moment;
    repeats ? m_Changes.pop_back() : m_Changes.push_back({isDown, moment});
}

void Input::Switch::Update() {
    m_HasChanged = false;
    if (m_Changes.empty()) return;
    const Change next = m_Changes.front();
    for (Change& change : m_Changes) change.isNew = false;
    if (!next.isDown && next.moment != 0 && next.isNew) return;
    m_HasChanged = next.isDown != m_IsDown;
    m_IsDown = next.isDown;
    m_Changes.pop_front();
}

// One phase a frame: moves add up, a press or a release that comes after them waits for the next frame.
void Input::Finger::Update(int id) {
    using Phase = PointerDispatcher::Phase;
    if (touch && (touch->phase == TouchPhase::Ended || touch->phase == TouchPhase::Canceled)) touch.reset();
    if (!touch && changes.empty()) return;
    if (!touch) {
        const QPointF start = changes.front().position;
        touch = Touch{id, start, {}, TouchPhase::Began, start};
        changes.pop_front();
        return;
    }
    const QPointF before = touch->position;
    touch->phase = TouchPhase::Stationary;
    while (!changes.empty() && changes.front().phase == Phase::Move) {
        touch->position = changes.front().position;
        changes.pop_front();
    }
    if (touch->position != before) {
        touch->phase = TouchPhase::Moved;
    }
    if (!changes.empty()) {
        touch->phase = changes.front().phase == Phase::Up ? TouchPhase::Ended : TouchPhase::Canceled;
        touch->position = changes.front().position;
        changes.pop_front();
    }
    touch->deltaPosition = touch->position - before;
}

// Where another alphabet is typed, as with a Russian layout, a letter's key goes by what stands there on a Latin one.
// The codes of the keys count on from row to row.
static int LatinKey(const QKeyEvent& key) {
    if (key.key() <= 0xFF || key.key() >= Qt::Key_Escape) return key.key();
    constexpr std::string_view Letters = "QWERTYUIOP    ASDFGHJKL     ZXCVBNM";
    const quint32 codeOfQ = Device::Current().Info().kind == DeviceKind::Windows ? 16 : 24;
    const quint32 place = key.nativeScanCode() - codeOfQ;
    return place < Letters.size() && Letters[place] != ' ' ? Letters[place] : key.key();
}

bool Input::eventFilter(QObject*, QEvent* event) {
    if (event->type() == QEvent::FocusOut) {  // nobody will tell of their release
        for (auto& [id, key] : m_Keys) key.Add(false);
    } else if (event->type() == QEvent::KeyPress || event->type() == QEvent::KeyRelease) {
        const auto& key = static_cast<const QKeyEvent&>(*event);
        if (!key.isAutoRepeat()) m_Keys[LatinKey(key)].Add(event->type() == QEvent::KeyPress, key.timestamp());
    }
    return false;
}

const Input::Switch& Input::Find(const std::map<int, Switch>& switches, int id) {
    static const Switch untouched;
    const auto known = switches.find(id);
    return known == switches.end() ? untouched : known->second;
}

bool Input::GetMouseButton(Qt::MouseButton button) const { return Find(m_Buttons, button).IsDown(); }

bool Input::GetMouseButtonDown(Qt::MouseButton button) const {
    return GetMouseButton(button) && Find(m_Buttons, button).HasChanged();
}

bool Input::GetMouseButtonUp(Qt::MouseButton button) const {
    return !GetMouseButton(button) && Find(m_Buttons, button).HasChanged();
}

bool Input::GetKey(Qt::Key key) const { return Find(m_Keys, key).IsDown(); }
bool Input::GetKeyDown(Qt::Key key) const { return GetKey(key) && Find(m_Keys, key).HasChanged(); }

std::vector<Widget*> Input::WidgetsAt(QPointF screenPoint) const {
    return m_Dispatcher.WidgetsAt({screenPoint.x(), m_Window.height() - screenPoint.y()});
}

bool Input::IsPointerOverWidget() const { return !WidgetsAt(m_MousePosition).empty(); }

QPointF Input::ScreenPointToLocal(const Widget& widget, QPointF screenPoint) {
    const QPointF point = widget.FromScreen(screenPoint);
    const QPointF pivot = widget.Pivot();
    return {point.x() - pivot.x() * widget.width(), (1 - pivot.y()) * widget.height() - point.y()};
}

QPointF Input::LocalPointToScreen(const Widget& widget, QPointF localPoint) {
    const QPointF pivot = widget.Pivot();
    const QPointF point = widget.mapToScene(
        {localPoint.x() + pivot.x() * widget.width(), (1 - pivot.y()) * widget.height() - localPoint.y()});
    return {point.x(), widget.window()->height() - point.y()};
}
