#pragma once
#include "battle/room/RoomAndBattleInfo.h"
#include "engine/ui/FormLogic.h"
#include "engine/ui/UIEvent.h"

// How long a battle lasts and what ends it: the host chooses, everybody sees it.
class RoomSettingsPanel : public Panel {
public:
    explicit RoomSettingsPanel(FormLogic& form);
    void Initialize();                            // those of the running room, or the user's own
    void Follow(const RoomAndBattleInfo& room);   // a guest sees what the host has chosen
    void WriteTo(RoomAndBattleInfo& room) const;  // into a message
    void Refresh();

    UIEvent<> onChanged;

private:
    void Change(int minutes, int points);
    void OnSaveButtonClickEvent() const;

    int m_GameTime = 0;  // minutes
    int m_GameScore = 0;
    int m_FlightSpeed = 0;  // both are shown only
    int m_PlayerNumber = 0;
};
