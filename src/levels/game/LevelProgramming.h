#pragma once
#include "engine/frame/EventSubscriptions.h"
#include "engine/scene/Ref.h"
#include "levels/commands/LevelGameProgrammingAdapter.h"
#include "levels/game/LevelCamera.h"
#include "programming/protocol/ProgrammingGame.h"

class BlockManager;
struct AllCommandClearEventArgs;

// Plays a level: its map, the drone on it, the editor page and the screen beside that. Decides when a run has ended and
// how many stars it has won.
class LevelProgramming : public ProgrammingGame {
public:
    LevelProgramming();
    ::GameMode GameMode() const override { return ::GameMode::LevelProgramming; }
    void Initialize() override;
    void Update(float elapseSeconds, float realElapseSeconds) override;
    void Shutdown() override;

    LevelGameProgrammingAdapter& Runner() const { return static_cast<LevelGameProgrammingAdapter&>(*Adapter()); }

protected:
    std::unique_ptr<ProgrammingAdapter> InitProgrammingGame() override;
    void OnShowEntitySuccess(const EventSender& sender, const ShowEntitySuccessEventArgs& e) override;

private:
    bool LoadBlockManagerAsset();
    BlockManager* CreateMap(const QString& name) const;
    void ForgetMap();
    void ShowDrone();
    void LookAtMap();
    void LevelSettlement();

    void OnInteractiveComplete(const EventSender& sender, const InteractiveCompleteEventArgs& e);
    void OnAllCommandClear(const EventSender& sender, const AllCommandClearEventArgs& e);
    void OnResetLevelGame(const EventSender& sender, const ResetLevelGameEventArgs& e);

    EventSubscriptions m_Events;
    Ref<BlockManager> m_BlockManager;
    Ref<Node> m_Drone;
    int m_DroneId = 0;
    Ref<LevelCamera> m_LevelCamera;
    bool m_GameOver = false;          // a tile has ended the run
    bool m_LandOnApronPoint = false;  // and the level is solved
};
