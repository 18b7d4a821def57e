#include "programming/editor/ProgramSaver.h"

#include "base/forms/UIExtension.h"
#include "base/GameEntry.h"
#include "base/localization/Text.h"
#include "base/QuitGuard.h"
#include "base/timing/TweenUtility.h"
#include "base/tips/ShowTip.h"
#include "base/utility/DateTimeUtility.h"
#include "cloud/HttpComponent.h"
#include "engine/data/Log.h"
#include "engine/data/Settings.h"
#include "engine/data/TextFormat.h"
#include "engine/frame/Now.h"
#include "engine/frame/StateMachine.h"
#include "engine/ui/Label.h"
#include "play/Place.h"
#include "play/ProcedureMain.h"
#include "programming/protocol/ProgrammingAdapter.h"
#include "programming/protocol/ProgrammingEvents.h"
#include "programming/works/OpenedSkill.h"
#include "programming/works/SkillFileName.h"
#include "programming/works/SkillLibrary.h"

static constexpr float SaveTimeoutSeconds = 3;
static constexpr float SecondsAfterSaving = 2;

ProgramSaver::ProgramSaver(FormLogic& form, SkillFormProgramMode mode, const QStringList& buttons)
    : Panel(form, *form.Root()),
      m_Mode(mode),
      m_ReturnButton(Find<Widget>("m_ReturnButton")),
      m_DamagedPanel(Find<Widget>("m_DamagedPanel")),
      m_ProgrammingNameText(Find<Label>("m_ProgrammingNameText")),
      m_Events(GameEntry::Event()) {
    OnClick("m_ReturnButton", [this] { OnReturnButtonClickEvent(); });
    OnClick("m_SaveButton", [this] { OnSaveButtonClickEvent(); });
    for (const QString& button : buttons) m_Buttons.push_back(Find<Widget>(button));
}

void ProgramSaver::Begin(ProgrammingAdapter& page) {
    m_Page = &page;
    m_FirstSaveSkillInfos = true;
    m_IsChanged = m_HasFailed = m_HasAskedForLogout = false;
    m_Awaited = Purpose::None;
    m_Leave = {};
    OpenSkillInfo();
    SetBusy(false);
    m_Events.Subscribe(this, &ProgramSaver::OnModifiedBlocksNumber);
    m_Events.Subscribe(this, &ProgramSaver::OnUpdateBlockJsonData);
    HoldBackQuitting();
}

void ProgramSaver::End() {
    m_Events.Clear();
    m_QuitReason.reset();
    m_SaveTimeoutTween.Kill();
    m_Page = nullptr;
}

// ---- The record ----

void ProgramSaver::OpenSkillInfo() {
    m_IsSkill = OpenedSkill::IsExpected();
    const QString name = GameEntry::Setting().Get(Place::LabProgramName);
    const bool isDamaged = m_IsSkill && !OpenedSkill::ReadProgram(m_Mode);
    m_DamagedPanel->SetActive(isDamaged);
    if (m_IsSkill && !isDamaged) {
        m_SkillInfo = *OpenedSkill::Read();
    } else {
        constexpr int LongestName = 12;
        const LocationMode locationMode = GameEntry::Setting().Get(Place::ProgramLocationMode);
        m_SkillInfo = {.BlockJsonFileName = SkillFileName::Create(name, locationMode, WallTime()),
                       .ProgramName = name.left(LongestName),
                       .CreateTime = WallTime().toMSecsSinceEpoch(),
                       .LocationMode = locationMode};
    }
    constexpr int ShownLetters = 4;
    m_ProgrammingNameText->SetText(name.size() > ShownLetters ? name.left(ShownLetters) + "..." : name);
    UpdateBlockNumberText(m_SkillInfo.BlockNumber);
}

void ProgramSaver::OnModifiedBlocksNumber(const EventSender&, const ModifiedBlocksEventArgs& e) {
    m_IsChanged = e.Modified || m_HasFailed;
    m_SkillInfo.BlockNumber = std::max(0, e.BlocksNumber);
    UpdateBlockNumberText(m_SkillInfo.BlockNumber);
}

// ---- Save and return ----

void ProgramSaver::GotoMenu() {
    if (auto* main = dynamic_cast<ProcedureMain*>(GameEntry::Procedure().CurrentState())) main->GotoMenu();
}

void ProgramSaver::OnReturnButtonClickEvent() {
    if (IsFlying()) return ShowTip("90025");
    StopProgram();
    if (IsDamaged()) return GotoMenu();
    SetBusy(true);  // a screen that one of the buttons opened now would outlast this one
    AskPageTo(Purpose::Return, FunctionReturnType::SaveProgram, [this] { AskBeforeReturning(); });
}

void ProgramSaver::AskBeforeReturning() {
    SetBusy(false);
    UIExtension::OpenDialog(SaveQuestion([this] { GotoMenu(); }));
}

void ProgramSaver::OnSaveButtonClickEvent() { SaveThen({}); }

void ProgramSaver::SaveThen(Action leave) {
    if (!m_Page) return;  // the question was open for longer than its screen
    m_Leave = std::move(leave);
    ShowTip("30228");
    SaveWith(FunctionReturnType::SaveProgram);
}

// Nobody can return before the answer: it would be taken for the one to the way back, and not be saved, while the page
// thinks that it was.
void ProgramSaver::SaveWith(FunctionReturnType request) {
    SetBusy(true);
    AskPageTo(Purpose::Save, request, [this] { GiveUpSaving(); });
}

void ProgramSaver::AskPageTo(Purpose purpose, FunctionReturnType request, Action onSilence) {
    m_Awaited = purpose;
    const QString leavesAfterwards = purpose == Purpose::Return ? "1" : "0";
    const bool isPlainSave = request == FunctionReturnType::SaveProgram;
    m_Page->SendWebMessage(FunctionReturnData::Request(request, isPlainSave ? leavesAfterwards : QString()));
    m_SaveTimeoutTween.Kill();
    m_SaveTimeoutTween = TweenUtility::SingleTweenTo(SaveTimeoutSeconds, [this, onSilence = std::move(onSilence)] {
        m_Awaited = Purpose::None;  // what comes later is no answer any more
        onSilence();
    });
}

void ProgramSaver::OnUpdateBlockJsonData(const EventSender&, const UpdateBlockJsonDataEventArgs& e) {
    const bool isReturning = m_Awaited == Purpose::Return;
    const bool isModified = e.Modified || m_HasFailed;
    const bool isUseless = e.BlockJsonData.isEmpty() && !(isReturning && !isModified);  // it would empty the file
    if (m_Awaited == Purpose::None || isUseless || IsDamaged()) return;
    m_Awaited = Purpose::None;
    m_SaveTimeoutTween.Kill();
    if (!isReturning) return FinishSaving(e);
    isModified ? AskBeforeReturning() : GotoMenu();
}

DialogParams ProgramSaver::SaveQuestion(Action leave) {
    return {.Mode = 3,
            .Message = Text("90044"),
            .ConfirmText = Text("30222"),
            .OnClickConfirm = [this, leave](const QString&) { SaveThen(leave); },
            .CancelText = Text("90045"),
            .OnClickCancel = [leave](const QString&) { leave(); },
            .CloseText = Text("90001")};
}

void ProgramSaver::FinishSaving(const UpdateBlockJsonDataEventArgs& e) {
    CompleteSkillInfo(m_SkillInfo);
    m_SkillInfo.ProgramSkillLevel = {};
    m_SkillInfo.SpecialSkillLevel = {};
    m_SkillInfo.UploadTime = SkillInfo::NeverUploaded;
    m_SkillInfo.Synchronized = false;
    const SkillLibrary library = SkillLibrary::OfUser(m_Mode);
    if (!library.SaveProgram(m_SkillInfo, e.BlockJsonData)) return GiveUpSaving();

    const char* change = m_IsSkill               ? "修改我的作品积木Json数据成功! {1:yyyy/MM/dd HH:mm:ss}"
                         : m_FirstSaveSkillInfos ? "添加{0}编程积木Json数据! {1:yyyy/MM/dd HH:mm:ss}"
                                                 : "修改{0}编程积木Json数据! {1:yyyy/MM/dd HH:mm:ss}";
    Log::Info(Format(change, m_Mode == SkillFormProgramMode::TeamProgram ? "编队" : "单机", WallTime()));
    m_FirstSaveSkillInfos = false;
    m_IsChanged = m_HasFailed = false;
    ShowTip("30229");
    m_SaveTimeoutTween = TweenUtility::SingleTweenTo(SecondsAfterSaving, [this] {
        SetBusy(false);
        Leave();
    });
    OnSaved(e);
}

// The drone may have been sent off in the meantime.
void ProgramSaver::Leave() {
    const Action leave = std::exchange(m_Leave, {});
    if (!leave) return;
    if (IsFlying()) return ShowTip("90025");
    StopProgram();
    leave();
}

void ProgramSaver::GiveUpSaving() {
    m_IsChanged = m_HasFailed = true;
    ShowTip("30237");
    SetBusy(false);
    m_Leave = {};
}

void ProgramSaver::SetBusy(bool busy) {
    m_ReturnButton->SetInteractable(!busy);
    for (Widget* button : m_Buttons) button->SetInteractable(!busy && !IsDamaged());
}

// ---- Other ways out ----

void ProgramSaver::HoldBackQuitting() {
    const auto ask = [this](Action quit) {
        StopProgram();
        return SaveQuestion([this, quit = std::move(quit)] {
            m_IsChanged = false;
            quit();
        });
    };
    m_QuitReason = GameEntry::QuitGuard().Add({.holds = [this] { return m_IsChanged; }, .dialog = ask});
}

// A logout waits until the program is saved, or the user doesn't want it.
void ProgramSaver::OnUpdate(float, float) {
    const bool isLoggedOut = GameEntry::Http().LoginInvalid && m_IsChanged;
    if (!isLoggedOut || m_HasAskedForLogout || IsFlying()) return;
    m_HasAskedForLogout = true;
    StopProgram();
    UIExtension::OpenDialog(SaveQuestion([this] { m_IsChanged = false; }));
}
