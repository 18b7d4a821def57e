#pragma once

class Label;
class Picture;
class Widget;

// Shows how full the battery of the linked drone is, in the template BatteryGauge.
class BatteryGauge {
public:
    explicit BatteryGauge(const Widget& screen);
    void Update();  // once a frame

private:
    Picture* m_PowerBackground;
    Picture* m_PowerImage;
    Label* m_PowerText;
};
