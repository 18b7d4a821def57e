#include "levels/screens/SettlementForm.h"

#include "base/forms/Ask.h"
#include "base/GameEntry.h"
#include "base/localization/Text.h"
#include "cloud/ExternalDataComponent.h"
#include "cloud/HttpComponent.h"
#include "cloud/packets/ChapterPackets.h"
#include "engine/data/Log.h"
#include "engine/data/Settings.h"
#include "engine/ui/Button.h"
#include "engine/ui/Label.h"
#include "levels/chapters/ChapterInfoComponent.h"
#include "levels/game/LevelProgramming.h"
#include "levels/ProcedureLevel.h"
#include "levels/protocol/LevelEvents.h"
#include "levels/screens/LevelForm.h"
#include "levels/tiles/LevelSounds.h"
#include "link/DroneManager.h"
#include "play/Place.h"

static constexpr int UISoundOfFailure = 3;

void SettlementForm::OnInit(std::any userData) {
    UGuiForm::OnInit(userData);
    const auto bind = [this](const char* name, void (SettlementForm::*click)()) {
        m_Buttons.push_back(Find<Button>(name));
        m_Buttons.back()->onClick.ListenTo([this, click] { (this->*click)(); });
    };
    bind("m_ReturnButton", &SettlementForm::OnReturnButtonClickEvent);
    bind("m_ReplayButton", &SettlementForm::OnReplayButtonClickEvent);
    bind("m_NextButton", &SettlementForm::OnNextButtonClickEvent);
}

void SettlementForm::OnOpen(std::any userData) {
    UGuiForm::OnOpen(userData);
    m_LevelForm = UserDataAs<LevelForm*>(userData).value_or(nullptr);
    Root()->SetInteractable(m_LevelForm != nullptr);
    if (!m_LevelForm) return Log::Warning("ProcedureLevel is invalid when open SettlementForm.");
    if (!m_LevelForm->LevelGame()) return Close();  // the level was left just as its run ended
    const Settings& settings = GameEntry::Setting();
    m_CurrentChapterId = settings.Get(Place::CurrentChapterId);
    m_CurrentLevelId = settings.Get(Place::CurrentLevelId);
    m_Stars = std::clamp(settings.Get(Place::Settlement), 0, 3);
    const LevelInfo* level = GameEntry::ChapterInfo().CurrentLevel();
    // A program that has won is worth more than one that hasn't.
    const bool keepsWinner = m_Stars == 0 && level && level->LevelStarNumber > 0;
    const QString program = keepsWinner ? level->BlockJsonData : m_LevelForm->LevelGame()->Runner().BlockJsonData();
    m_Unsaved = Result{m_CurrentChapterId, m_CurrentLevelId, m_Stars, program};
    ShowResult();
    PlayStars();
}

// Whoever leaves before the stars have come to rest has won them all the same.
void SettlementForm::OnClose(bool isShutdown, std::any userData) {
    StoreResult();
    m_StarSequence.Kill();
    for (const Tween& pulse : m_ButtonSequences) pulse.Kill();
    m_LevelForm = nullptr;
    UGuiForm::OnClose(isShutdown, userData);
}

void SettlementForm::StoreResult() {
    const auto result = std::exchange(m_Unsaved, {});
    const QString userId = GameEntry::ExternalData().UserId();
    const bool isVisitor = userId == "NullValue";
    if (!result || (isVisitor && !GameEntry::DroneMgr().DeveloperMode())) return;
    const auto& [chapterId, levelId, stars, program] = *result;
    ChapterInfoComponent& progress = GameEntry::ChapterInfo();
    const bool isSaved = progress.UpdateChapterInfos(chapterId, levelId, stars, program);
    if (!isVisitor && GameEntry::Http().NetworkReachable) {  // otherwise the cloud hears of it with the next merge
        GameEntry::Http().AddWebRequest(LevelPassRequest(userId, chapterId, progress.GetChapterStarNumber(chapterId),
                                                         levelId, stars, program, stars > 0));
    }
    if (!isSaved) Tell("20015", "10039");
}

int SettlementForm::NextLevelId() const {
    const std::vector<LevelInfo>& levels = GameEntry::ChapterInfo().GetLevelStarList(m_CurrentChapterId);
    for (size_t i = 1; i < levels.size(); ++i) {
        if (levels[i - 1].LevelID == m_CurrentLevelId) return levels[i].LevelID;
    }
    return 0;
}

// ---- What it shows ----

void SettlementForm::ShowResult() {
    static constexpr const char* Words[] = {"20021", "20020", "20020", "20057"};
    Root()->Set("stars", m_Stars);
    Find<Label>("m_Description")->SetText(Text(Words[m_Stars]));
    Find<Button>("m_NextButton")->SetInteractable(m_Stars > 0 && NextLevelId() != 0);
}

// One after the other from the left, each a little larger at first. One star stands in the middle.
void SettlementForm::PlayStars() {
    struct Star {
        const char* name;
        int from;
    };
    for (Button* button : m_Buttons) button->setScale(1);
    const Sequence stars = Sequence::Create();
    float start = 0;
    int nextSound = LevelSounds::FirstStar;
    for (const auto& [name, from] : {Star{"m_StarLeftImage", 2}, {"m_StarCenterImage", 1}, {"m_StarRightImage", 3}}) {
        auto* star = Find<Widget>(name);
        const auto scale = [star](float value) { star->setScale(value); };
        scale(0);
        star->SetActive(m_Stars >= from);
        if (m_Stars < from) continue;
        const auto sound = [id = nextSound++] { SoundExtension::PlaySound(id); };
        stars.Insert(start, Tween::Value(0.f, 1.2f, 0.3f, scale).OnComplete(sound))
            .Append(Tween::Value(1.2f, 1.f, 0.2f, scale));
        start += 0.2f;
    }
    if (m_Stars == 0) {
        PlayUISound(UISoundOfFailure);
        stars.AppendInterval(0.6f);
    }
    m_StarSequence = stars.SetTarget(Root()).OnComplete([this] {
        StoreResult();
        PlayButtons();
    });
}

void SettlementForm::PlayButtons() {
    m_ButtonSequences.clear();
    for (Button* button : m_Buttons) {
        if (!button->Interactable()) continue;
        const auto scale = [button](float value) { button->setScale(value); };
        m_ButtonSequences.push_back(Sequence::Create()
                                        .Append(Tween::Value(1.f, 1.2f, 0.5f, scale))
                                        .Append(Tween::Value(1.2f, 1.f, 0.3f, scale))
                                        .AppendInterval(2)
                                        .SetLoops(Tween::Forever)
                                        .SetTarget(button));
    }
}

// ---- Where to go ----

void SettlementForm::OnReturnButtonClickEvent() {
    ProcedureLevel::ReturnToMap();
    Close();
}

void SettlementForm::OnReplayButtonClickEvent() {
    GameEntry::Event().Fire(this, std::make_unique<ResetLevelGameEventArgs>(false));
    GameEntry::Event().Fire(this, std::make_unique<RunningLevelButtonClickEventArgs>(false, false));
    Close();
}

void SettlementForm::OnNextButtonClickEvent() {
    GameEntry::Setting().Set(Place::CurrentLevelId, NextLevelId());
    GameEntry::Event().Fire(this, std::make_unique<RunningLevelButtonClickEventArgs>(false, true));
    GameEntry::Event().Fire(this, std::make_unique<ResetLevelGameEventArgs>(true));
    Close();
}
