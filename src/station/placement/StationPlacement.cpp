/*
 * Draws the plan of the stations from what StationModule knows at the moment. The constructor
 * collects the widgets of the plan, and Show then fills them anew, keeping no state between calls.
 * The layout's size decides both which slots are shown and which set of distances has text.
 */
#include "station/placement/StationPlacement.h"

#include "base/GameEntry.h"
#include "engine/data/TextFormat.h"
#include "engine/ui/Label.h"
#include "engine/ui/Picture.h"
#include "station/StationModule.h"

StationPlacement::StationPlacement(const Widget& plan) {
    for (const Widget* layout : plan.FindAll<Widget>("m_StationDistanceRects"))
        m_StationDistanceTexts.push_back(layout->Descendants<Label>());
    for (Widget* slot : plan.FindAll<Widget>("m_StationSlotRects"))
        m_Slots.push_back({slot, slot->Find<Label>("m_StationIDText"), slot->Find<Label>("m_StationPowerText"),
                           slot->Find<Picture>("m_StationPowerImage")});
}

void StationPlacement::Show(int stationCapacity) {
    ShowStations(stationCapacity);
    ShowDistances(stationCapacity);
}

// The first four slots are the corners. Of the middles, 8 stations use all and 6 just the odd
// slots: 0 to 3, 5 and 7.
static bool IsActive(int slot, int stationCapacity) {
    return slot < 4 || stationCapacity == 8 || (stationCapacity == 6 && slot % 2 == 1);
}

// The stations fill the places of their layout in turn.
void StationPlacement::ShowStations(int stationCapacity) const {
    const StationModule& module = GameEntry::StationModule();
    const auto& infos = module.StationInfos();
    size_t number = 0;
    for (int i = 0; i < int(m_Slots.size()); ++i) {
        const Slot& slot = m_Slots[size_t(i)];
        slot.widget->SetActive(IsActive(i, stationCapacity));
        if (!slot.widget->Active()) continue;
        const bool isOnline = module.IsStationOnline() && number < infos.size() && infos[number].IsOnline();
        const int battery = isOnline ? infos[number].Battery() : 0;
        slot.widget->Set("online", isOnline);
        slot.id->SetText(QString::number(module.IsStationOnline() ? number : 0));
        slot.powerImage->SetFillAmount(float(battery) / 100);
        slot.power->SetText(QString::number(battery));
        // Counts active slots only, so that in a layout of 6 the slots 5 and 7 show stations 4 and
        // 5.
        ++number;
    }
}

void StationPlacement::ShowDistances(int stationCapacity) const {
    const std::vector<float> distances = GameEntry::StationModule().GetDistanceBetweenStations(stationCapacity);
    for (const std::vector<Label*>& texts : m_StationDistanceTexts) {
        // A layout is known by its number of labels. The others are emptied, or the texts of a
        // layout chosen before would stay.
        const bool isShown = int(texts.size()) == stationCapacity;
        for (size_t i = 0; i < texts.size(); ++i)
            texts[i]->SetText(isShown && i < distances.size() ? Format("{0:F2}m", distances[i]) : QString());
    }
}
