#pragma once
#include "base/forms/UGuiForm.h"
#include "engine/frame/EventSubscriptions.h"
#include "levels/chapters/ChapterInfos.h"
#include "levels/protocol/LevelEvents.h"
#include "levels/tips/LevelTipsParams.h"
#include "programming/protocol/ProgrammingEvents.h"

class Button;
class Label;
class LevelProgramming;
struct LoadingProgressEventArgs;
struct QuitReason;

// The screen beside the editor page of a level: runs the program, counts its blocks and what the drone collects.
// Opened with its play mode.
class LevelForm : public UGuiForm {
public:
    LevelForm();
    void OnInit(std::any userData) override;
    void OnOpen(std::any userData) override;
    void OnClose(bool isShutdown, std::any userData) override;
    void OnUpdate(float elapseSeconds, float realElapseSeconds) override;

    LevelProgramming* LevelGame() const { return m_LevelGame; }
    int GetSettlementStarsNumber() const;  // for few blocks, and for all that was to be collected: 0 to 2

private:
    static constexpr int MaxBlocksNumber = 100;
    static constexpr int MaxCollectNumber = 100;
    struct Counter {  // of one kind of things
        Widget* item;
        Label* text;
        qint32 LevelInfo::*target;
        int UpdateCollectItemsEventArgs::*increment;
        int collected = 0;
    };

    void InitTexts(bool resetLevelGame);
    void InitCounters();
    void ClearCounters();
    void ShowCounters() const;
    void UpdateBlocksNumberText(int numbers);
    void UpdateRunningButtonSprite(bool running);
    void UpdateSpeed(int step);
    Routine ShowHint();

    void OnReturnButtonClickEvent();
    void OnClearButtonClickEvent();
    void OnSpeedButtonClickEvent();
    void OnReplayButtonClickEvent();
    void OnRunningButtonClickEvent();
    void FireRunning(bool running, bool resetProgrammingArea);

    void OnModifiedBlocks(const EventSender& sender, const ModifiedBlocksEventArgs& e);
    void OnUpdateCollectItems(const EventSender& sender, const UpdateCollectItemsEventArgs& e);
    void OnResetLevelGame(const EventSender& sender, const ResetLevelGameEventArgs& e);
    void OnAllCommandClear(const EventSender& sender, const AllCommandClearEventArgs& e);
    void OnLoadingProgress(const EventSender& sender, const LoadingProgressEventArgs& e);

    void ArrangePage();
    void ShowSceneBesidePage() const;
    QPointF ScreenPoint(const char* label) const;

    EventSubscriptions m_Events;
    std::shared_ptr<const QuitReason> m_QuitReason;
    RoutineHandle m_PendingTips, m_Hint;
    std::vector<Counter> m_Counters;
    LevelProgramming* m_LevelGame = nullptr;  // while the screen is open
    bool m_IsPageLoaded = false;
    LevelInfo m_LevelStar;
    int m_CurrentBlocksNumber = 0;
    int m_SpeedStep = 1;
    bool m_Running = false;
};
