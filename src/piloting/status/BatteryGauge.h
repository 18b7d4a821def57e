#pragma once
#include <optional>

class Label;
class Picture;
class Widget;

// Shows how full the battery of a drone is, in the template BatteryGauge.
class BatteryGauge {
public:
    explicit BatteryGauge(const Widget& screen);
    void Update();                          // once a frame: that of the linked drone
    void Show(std::optional<int> percent);  // none without a drone

private:
    Picture* m_PowerBackground;
    Picture* m_PowerImage;
    Label* m_PowerText;
};
