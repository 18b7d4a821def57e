#pragma once
#include <optional>
#include <QPointF>

class IOnScreenStick;
struct Touch;

// On phones and tablets each stick comes to the thumb: the first finger that lands beside all buttons in one half of
// the screen takes the stick of that half, wherever it lands, until it lifts.
class DynamicSticks {
public:
    DynamicSticks(IOnScreenStick& left, IOnScreenStick& right) : m_Left{left, true}, m_Right{right, false} {}

    void Place(QPointF left, QPointF right);  // where the sticks rest, as anchored positions
    void Update();                            // once a frame
    void Release();

private:
    struct Side {
        IOnScreenStick& stick;
        const bool isLeft;
        QPointF rest;
        std::optional<int> finger = {};
        QPointF landing = {};  // screen pixels
    };
    static void Update(Side& side);
    static void Release(Side& side);
    static void Land(Side& side, const Touch& touch);
    static void Follow(const Side& side, const Touch& touch);
    bool IsBesideAllButtons(QPointF screenPoint) const;

    Side m_Left, m_Right;
};
