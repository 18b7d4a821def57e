#pragma once
#include "ar/menu/DifficultyPanel.h"
#include "base/forms/UGuiForm.h"
#include "cloud/http/CloudRequests.h"
#include "link/command/LinkedManager.h"

#include <map>

class ProcedureMenu;
struct UserARScore;

// The menu of the AR games: one is chosen, then how hard it is to be. Opened with the state of the menu.
class ARModeForm : public UGuiForm {
public:
    void OnInit(std::any userData) override;
    void OnOpen(std::any userData) override;
    void OnClose(bool isShutdown, std::any userData) override;

private:
    void OnReturnButtonClickEvent();
    Routine ResetCamera();
    void OnGameButtonClickEvent(ARGameMode game, const char* button);
    void OnDifficultyButtonClickEvent(int difficulty);

    Routine UpdateRanks();
    void GetARGameRank();
    void GetARGameScore();
    void OnGetARGameScoreResponse(ARGameMode game, const UserARScore& cloud);

    ProcedureMenu* m_ProcedureMenu = nullptr;
    std::unique_ptr<DifficultyPanel> m_DifficultyPanel;
    ARGameMode m_ARGameMode = ARGameMode::BalloonGame;
    std::map<ARGameMode, DifficultyPanel::Ranks> m_Ranks;  // as far as the cloud has told them
    CloudRequests m_Requests{[] {}};                       // without an answer all stays as it is
    CommunicationMgr::MavLinkKeyListener<mavlink_plane_ack_t> m_PlaneAckListener{&mavlink_plane_ack_t::cmd, false,
                                                                                 true};
};
