#include "levels/screens/LevelForm.h"

#include "base/forms/Ask.h"
#include "base/forms/UIExtension.h"
#include "base/GameEntry.h"
#include "base/loading/LoadingProgressEventArgs.h"
#include "base/localization/Text.h"
#include "base/QuitGuard.h"
#include "engine/data/Log.h"
#include "engine/data/Settings.h"
#include "engine/scene/Camera.h"
#include "engine/scene/SceneManager.h"
#include "engine/ui/Button.h"
#include "engine/ui/Label.h"
#include "levels/chapters/ChapterInfoComponent.h"
#include "levels/ProcedureLevel.h"
#include "levels/tips/LevelTipsForm.h"
#include "levels/world/LevelGameUtility.h"
#include "play/Place.h"
#include "programming/page/WebForm.h"

#include <array>
#include <QtMath>

LevelForm::LevelForm() : m_Events(GameEntry::Event()) {}

void LevelForm::OnInit(std::any userData) {
    UGuiForm::OnInit(userData);
    InitCounters();
    // Its blocks are kept nowhere else: a logout waits until the user leaves the level.
    m_QuitReason = GameEntry::QuitGuard().Add({.holds = [this] { return IsOpen(); }});
    OnClick("m_ReturnButton", [this] { OnReturnButtonClickEvent(); });
    OnClick("m_ClearButton", [this] { OnClearButtonClickEvent(); });
    OnClick("m_HelpButton", [this] { LevelTipsForm::Show({.Id = m_LevelStar.LevelID}); });
    OnClick("m_SpeedButton", [this] { OnSpeedButtonClickEvent(); });
    OnClick("m_ReplayButton", [this] { OnReplayButtonClickEvent(); });
    OnClick("m_RunningButton", [this] { OnRunningButtonClickEvent(); });
}

void LevelForm::OnOpen(std::any userData) {
    UGuiForm::OnOpen(userData);
    m_LevelGame = UserDataAs<LevelProgramming*>(userData).value_or(nullptr);
    m_Events.Subscribe(this, &LevelForm::OnModifiedBlocks);
    m_Events.Subscribe(this, &LevelForm::OnUpdateCollectItems);
    m_Events.Subscribe(this, &LevelForm::OnResetLevelGame);
    m_Events.Subscribe(this, &LevelForm::OnAllCommandClear);
    m_Events.Subscribe(this, &LevelForm::OnLoadingProgress);
    m_IsPageLoaded = false;
    UpdateRunningButtonSprite(false);
    InitTexts(false);
}

void LevelForm::OnClose(bool isShutdown, std::any userData) {
    m_Events.Clear();
    m_LevelGame = nullptr;
    UGuiForm::OnClose(isShutdown, userData);
}

void LevelForm::OnUpdate(float elapseSeconds, float realElapseSeconds) {
    UGuiForm::OnUpdate(elapseSeconds, realElapseSeconds);
    ArrangePage();
    ShowSceneBesidePage();
}

// ---- The level ----

void LevelForm::InitTexts(bool resetLevelGame) {
    const Settings& settings = GameEntry::Setting();
    const int chapterId = settings.Get(Place::CurrentChapterId), levelId = settings.Get(Place::CurrentLevelId);
    const ChapterInfoComponent& progress = GameEntry::ChapterInfo();
    const LevelInfo* level = progress.GetLevelStar(chapterId, levelId);
    m_LevelStar = level ? *level : LevelInfo{.LevelID = levelId};
    Find<Label>("m_LevelNameText")->SetText(Format("{0}-{1}", chapterId, levelId % 1000));

    const bool bringsNewThings = chapterId == 2 && levelId % 1000 == 1;
    m_Hint.Stop();
    if (bringsNewThings && settings.Get(Place::HintOfSecondChapter) <= 2 && progress.GetChapterStarNumber(2) <= 2) {
        m_Hint = Start(ShowHint());
    }
    if (!resetLevelGame) UpdateSpeed(1);
    UpdateBlocksNumberText(resetLevelGame ? m_CurrentBlocksNumber : 0);
    ClearCounters();
}

// A dialog is below the loading screen.
Routine LevelForm::ShowHint() {
    co_await Until([this] { return m_IsPageLoaded; });
    Tell("20015", "20061");
}

void LevelForm::UpdateBlocksNumberText(int numbers) {
    m_CurrentBlocksNumber = std::clamp(numbers, 0, MaxBlocksNumber);
    Find<Label>("m_BlocksNumberText")->SetText(Text("20013", m_CurrentBlocksNumber, m_LevelStar.MinBlocks));
    Root()->Set("hasTooManyBlocks", m_CurrentBlocksNumber > m_LevelStar.MinBlocks);
}

void LevelForm::OnModifiedBlocks(const EventSender&, const ModifiedBlocksEventArgs& e) {
    UpdateBlocksNumberText(e.BlocksNumber);
}

int LevelForm::GetSettlementStarsNumber() const {
    const bool hasAll = std::ranges::all_of(
        m_Counters, [this](const Counter& counter) { return counter.collected >= m_LevelStar.*counter.target; });
    return int(m_CurrentBlocksNumber <= m_LevelStar.MinBlocks) + int(hasAll);
}

// ---- What is to be collected ----

void LevelForm::InitCounters() {
    using L = LevelInfo;
    using E = UpdateCollectItemsEventArgs;
    const auto add = [this](const char* text, qint32 L::*target, int E::*increment) {
        auto* label = Find<Label>(text);
        m_Counters.push_back({static_cast<Widget*>(label->parentItem()), label, target, increment});
    };
    add("m_DiamondNumberText", &L::DiamondNumber, &E::DiamondNumber);
    add("m_BackpackNumberText", &L::BackpackNumber, &E::BackpackNumber);
    add("m_SaplingNumberText", &L::SaplingNumber, &E::SaplingNumber);
    add("m_TreeletNumberText", &L::TreeletNumber, &E::TreeletNumber);
    add("m_BigTreeNumberText", &L::BigTreeNumber, &E::BigTreeNumber);
    add("m_FlorescenceNumberText", &L::FloreScenceNumber, &E::FloreScenceNumber);
    add("m_FruiterNumberText", &L::FruiterNumber, &E::FruiterNumber);
    add("m_BasketNumberText", &L::FruitBasketNumber, &E::FruitBasketNumber);
    add("m_PhotoNumberText", &L::PhotoNumber, &E::PhotoNumber);
    add("m_ElectroGunNumberText", &L::ElectroGunNumber, &E::ElectromagneticNumber);
}

void LevelForm::ClearCounters() {
    for (Counter& counter : m_Counters) counter.collected = 0;
    ShowCounters();
}

void LevelForm::OnUpdateCollectItems(const EventSender&, const UpdateCollectItemsEventArgs& e) {
    for (Counter& counter : m_Counters)
        counter.collected = std::clamp(counter.collected + e.*counter.increment, 0, MaxCollectNumber);
    ShowCounters();
}

void LevelForm::ShowCounters() const {
    for (const Counter& counter : m_Counters) {
        const int target = m_LevelStar.*counter.target;
        counter.item->SetActive(target > 0);
        counter.item->Set("complete", counter.collected >= target);
        counter.text->SetText(Format("{0}/{1}", counter.collected, target));
    }
}

// Collected things fly to their counter.
QPointF LevelForm::ScreenPoint(const char* label) const {
    const Camera* camera = GameEntry::Scene().GetWorld().MainCamera();
    if (!camera || !camera->ScreenArea()) return {};
    const auto* counter = Find<Label>(label);
    const QPointF centre = counter->mapToScene({counter->width() / 2, counter->height() / 2});
    return {centre.x() - camera->ScreenArea()->left(), camera->ScreenArea()->bottom() - centre.y()};
}

// ---- The run ----

void LevelForm::FireRunning(bool running, bool resetProgrammingArea) {
    GameEntry::Event().Fire(this, std::make_unique<RunningLevelButtonClickEventArgs>(running, resetProgrammingArea));
}

// It can't be stopped by this button: a run ends by itself, or with a replay.
void LevelForm::UpdateRunningButtonSprite(bool running) {
    m_Running = running;
    auto* button = Find<Button>("m_RunningButton");
    button->SetInteractable(!running);
    button->Set("running", running);
    Find<Button>("m_ClearButton")->SetInteractable(!running);
}

void LevelForm::OnRunningButtonClickEvent() {
    if (m_CurrentBlocksNumber <= 0) return LevelTipsForm::Show({.Id = 100003});
    UpdateRunningButtonSprite(!m_Running);
    FireRunning(m_Running, false);
    LevelGameUtility::DiamondWorldPoint = ScreenPoint("m_DiamondNumberText");
    LevelGameUtility::BackpackWorldPoint = ScreenPoint("m_BackpackNumberText");
}

void LevelForm::OnReplayButtonClickEvent() {
    UpdateRunningButtonSprite(false);
    GameEntry::Event().Fire(this, std::make_unique<ResetLevelGameEventArgs>(false));
    FireRunning(false, false);
}

void LevelForm::OnAllCommandClear(const EventSender&, const AllCommandClearEventArgs&) {
    UpdateRunningButtonSprite(false);
}

void LevelForm::OnResetLevelGame(const EventSender& sender, const ResetLevelGameEventArgs& e) {
    if (sender.Is<LevelForm>()) return ClearCounters();  // only now: something may have been collected just before
    m_PendingTips.Stop();
    InitTexts(true);
    if (e.LoadNextLevel) UpdateBlocksNumberText(0);  // until the page has loaded its program
    UpdateRunningButtonSprite(false);
}

void LevelForm::OnSpeedButtonClickEvent() {
    UpdateSpeed(m_SpeedStep + 1);
    LevelTipsForm::Show({.Id = 100010, .CustomUserData = QString::number(m_SpeedStep)});
}

void LevelForm::UpdateSpeed(int step) {
    static constexpr std::array Speeds{1.f, 1.5f, 2.f};
    m_SpeedStep = step > int(Speeds.size()) ? 1 : step;
    Find<Label>("m_SpeedText")->SetText(Text("Levels.Speed", m_SpeedStep));
    LevelGameUtility::LevelGameSpeed = Speeds[m_SpeedStep - 1];
    GameEntry::Event().Fire(this, std::make_unique<UpdateLevelGameSpeedEventArgs>(LevelGameUtility::LevelGameSpeed));
}

void LevelForm::OnClearButtonClickEvent() {
    const auto clear = [this](const QString&) {
        UpdateRunningButtonSprite(false);
        FireRunning(false, true);
        m_PendingTips.Stop();
        m_PendingTips = Start([]() -> Routine {
            co_await Seconds(0.3);
            LevelTipsForm::Show({.Id = 100002});
        }());
    };
    LevelTipsForm::Show({.Id = 100001, .OnClickConfirm = clear});
}

void LevelForm::OnReturnButtonClickEvent() {
    if (m_LevelStar.Success) return ProcedureLevel::ReturnToMap();
    LevelTipsForm::Show({.Id = 100009, .OnClickConfirm = [](const QString&) { ProcedureLevel::ReturnToMap(); }});
}

// ---- The page and the scene share the window ----

void LevelForm::OnLoadingProgress(const EventSender&, const LoadingProgressEventArgs&) { m_IsPageLoaded = true; }

void LevelForm::ArrangePage() {
    const bool isSettled = UIExtension::HasUIForm(UIFormId::SettlementForm);
    Root()->Set("settled", isSettled);
    Root()->SetInteractable(!isSettled);
    const auto* tips = dynamic_cast<LevelTipsForm*>(UIExtension::GetUIForm(UIFormId::LevelTipsForm));
    const bool isCovered = (tips && !tips->IsNotice()) || UIExtension::HasUIForm(UIFormId::DialogForm) || isSettled;
    WebForm::MakeRoom(isCovered, false);
}

// The scene goes on under the page. In a window of 16:9 the camera has the island in the middle of what the page leaves
// free; in a wider one the middle of the picture moves to the right, and in a higher one it sees more above and below.
void LevelForm::ShowSceneBesidePage() const {
    Camera* camera = GameEntry::Scene().GetWorld().MainCamera();
    if (!camera) return;
    constexpr QSizeF Usual = Canvas::DefaultReferenceResolution;
    constexpr double UsualFieldOfView = 30;
    const QRectF picture(0, 0, 2 * Root()->width() - Usual.width(), Root()->height());
    camera->SetScreenArea(Root()->mapRectToScene(picture));
    const double half = qTan(qDegreesToRadians(UsualFieldOfView / 2)) * Root()->height() / Usual.height();
    camera->SetFieldOfView(float(2 * qRadiansToDegrees(qAtan(half))));
}
