#pragma once
#include "base/forms/UGuiForm.h"
#include "battle/results/CampResultItem.h"

// Who has won a battle, and the way back to its room or to the battle menu. Opened with the record of the room in which
// the battle ended: those who land late see it, too, when the others are back in the room.
class CompleteForm : public UGuiForm {
public:
    void OnInit(std::any userData) override;
    void OnOpen(std::any userData) override;
    void OnClose(bool isShutdown, std::any userData) override;

private:
    // A camp with its rows, its players in the order of the room, and their points.
    struct Camp {
        std::vector<CampResultItem> rows;
        std::vector<const RoomGuestInfo*> players;
        int Score() const;
        void MarkBest(CampResultItem::Mvp mvp);
    };

    void ShowResults(const RoomAndBattleInfo& room);
    void ShowCamp(Camp& camp, const RoomGuestInfo* own, bool isRed);
    void ShowTitle(int outcome);

    static void EndBattle();
    bool SendComplete() const;  // false: the room doesn't know this player
    Routine ReportComplete();
    Routine ReturnToRoom();
    void OnReturnMenuButtonClickEvent();
    void OnReturnRoomButtonClickEvent();

    QByteArray m_SNCode;  // of the drone with which the user has played
    Camp m_Red, m_Blue;
    RoutineHandle m_CurGuestInfoIE;
    RoutineHandle m_CurReturnRoomIE;
};
