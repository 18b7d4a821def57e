#pragma once
#include <vector>

class Label;
class Picture;
class Widget;

// The plan of the stations: where each stands in the chosen layout, whether it is online, its battery, and how far it
// is to the next one.
class StationPlacement {
public:
    explicit StationPlacement(const Widget& plan);
    void Show(int stationCapacity);  // once a frame

private:
    struct Slot {
        Widget* widget;
        Label *id, *power;
        Picture* powerImage;
    };
    void ShowStations(int stationCapacity) const;
    void ShowDistances(int stationCapacity) const;

    std::vector<Slot> m_Slots;  // the corners, in their order around the show, and the middles between them
    std::vector<std::vector<Label*>> m_StationDistanceTexts;  // of each layout, once around it
};
