#include "programming/single/ProgramSaver.h"

#include "base/forms/Ask.h"
#include "base/forms/UIExtension.h"
#include "base/GameEntry.h"
#include "base/localization/Text.h"
#include "base/QuitGuard.h"
#include "base/timing/TweenUtility.h"
#include "base/tips/ShowMessageMgr.h"
#include "base/utility/DateTimeUtility.h"
#include "cloud/HttpComponent.h"
#include "engine/data/Log.h"
#include "engine/data/Settings.h"
#include "engine/data/TextFormat.h"
#include "engine/frame/StateMachine.h"
#include "engine/ui/Label.h"
#include "link/DroneManager.h"
#include "play/ProcedureMain.h"
#include "programming/protocol/ProgrammingEvents.h"
#include "programming/single/SingleGameProgrammingAdapter.h"
#include "programming/works/OpenedSkill.h"
#include "programming/works/SkillFileName.h"
#include "programming/works/SkillLibrary.h"

static constexpr float SaveTimeoutSeconds = 3;
static constexpr float SecondsAfterSaving = 2;

static QDateTime Now() { return GameEntry::Base().GetClock().Now(); }
static void ShowTip(const char* key) { GameEntry::ShowMessageMgr().ShowBlackTip_L(key); }

static QString LinkedDroneSN() {
    const auto plane = GameEntry::DroneMgr().LinkedPlane();
    return plane ? plane->SN() : QString();
}

static void GotoMenu() {
    if (auto* main = dynamic_cast<ProcedureMain*>(GameEntry::Procedure().CurrentState())) main->GotoMenu();
}

ProgramSaver::ProgramSaver(FormLogic& form)
    : Panel(form, *form.Root()),
      m_ReturnButton(Find<Widget>("m_ReturnButton")),
      m_SaveButton(Find<Widget>("m_SaveButton")),
      m_PythonButton(Find<Widget>("m_PythonButton")),
      m_DamagedPanel(Find<Widget>("m_DamagedPanel")),
      m_ProgrammingNameText(Find<Label>("m_ProgrammingNameText")),
      m_BlockNumberText(Find<Label>("m_BlockNumberText")),
      m_Events(GameEntry::Event()) {
    OnClick("m_ReturnButton", [this] { OnReturnButtonClickEvent(); });
    OnClick("m_SaveButton", [this] { OnSaveButtonClickEvent(); });
    OnClick("m_PythonButton", [this] {  // the page sends both forms of the program, and it is saved
        m_Awaited = Purpose::Save;
        m_Runner->SendWebMessage(FunctionReturnData::Request(FunctionReturnType::SaveProgramAndPython));
    });
}

void ProgramSaver::Begin(SingleGameProgrammingAdapter& runner) {
    m_Runner = &runner;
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
    m_QuitReasons.clear();
    m_SaveTimeoutTween.Kill();
    m_Runner = nullptr;
}

// ---- The record ----

void ProgramSaver::OpenSkillInfo() {
    m_IsSkill = OpenedSkill::IsExpected();
    const QString name = GameEntry::Setting().GetString("LabProgramName");
    const bool isDamaged = m_IsSkill && !OpenedSkill::ReadProgram(SkillFormProgramMode::SingleProgram);
    m_DamagedPanel->SetActive(isDamaged);
    if (m_IsSkill && !isDamaged) {
        m_SkillInfo = *OpenedSkill::Read();
    } else {
        constexpr int LongestName = 12;
        m_SkillInfo = {.BlockJsonFileName = SkillFileName::Create(name, {}, Now()),
                       .ProgramName = name.left(LongestName)};
    }
    constexpr int ShownLetters = 4;
    m_ProgrammingNameText->SetText(name.size() > ShownLetters ? name.left(ShownLetters) + "..." : name);
    UpdateBlockNumberText(m_SkillInfo.BlockNumber);
}

void ProgramSaver::OnModifiedBlocksNumber(const EventSender&, const ModifiedBlocksEventArgs& e) {
    m_IsChanged = e.Modified || m_HasFailed;
    UpdateBlockNumberText(e.BlocksNumber);
}

void ProgramSaver::UpdateBlockNumberText(int blockNumber) {
    m_SkillInfo.BlockNumber = std::max(0, blockNumber);
    m_BlockNumberText->SetText(QString::number(m_SkillInfo.BlockNumber));
}

// ---- Save and return ----

// A drone tells only every second whether it flies.
bool ProgramSaver::IsFlying() const {
    const auto plane = GameEntry::DroneMgr().LinkedPlane();
    return m_Runner->TookOffLately() || (plane && plane->NetDevice()->InFlight());
}

void ProgramSaver::OnReturnButtonClickEvent() {
    if (IsFlying()) return ShowTip("90025");
    if (m_Runner->IsRunRealMachine()) m_Runner->EndRun();  // or it takes off while the user is asked
    if (IsDamaged()) return GotoMenu();
    AskPageTo(Purpose::Return, [this] { UIExtension::OpenDialog(SaveQuestion(GotoMenu)); });
}

void ProgramSaver::OnSaveButtonClickEvent() { SaveThen({}); }

void ProgramSaver::SaveThen(Action leave) {
    m_Leave = std::move(leave);
    ShowTip("30228");
    SetBusy(true);
    AskPageTo(Purpose::Save, [this] { GiveUpSaving(); });
}

void ProgramSaver::AskPageTo(Purpose purpose, Action onSilence) {
    m_Awaited = purpose;
    const char* leavesAfterwards = purpose == Purpose::Return ? "1" : "0";
    m_Runner->SendWebMessage(FunctionReturnData::Request(FunctionReturnType::SaveProgram, leavesAfterwards));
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
    if (!isReturning) return FinishSaving(e.BlockJsonData);
    isModified ? UIExtension::OpenDialog(SaveQuestion(GotoMenu)) : GotoMenu();
}

DialogParams ProgramSaver::SaveQuestion(Action leave) {
    return {.Mode = 3,
            .Message = Text("90044"),
            .ConfirmText = Text("30222"),
            .OnClickConfirm = [this, leave](const QString&) { SaveThen(leave); },
            .CancelText = Text("90045"),
            .OnClickCancel = [leave](const QString&) { leave(); }};
}

void ProgramSaver::FinishSaving(const QString& blockJsonData) {
    const bool isFirst = m_SkillInfo.CreateTime == 0;
    m_SkillInfo.SNCode = LinkedDroneSN();
    m_SkillInfo.ProgramSkillLevel = {};
    m_SkillInfo.SpecialSkillLevel = {};
    m_SkillInfo.UploadTime = SkillInfo::NeverUploaded;
    m_SkillInfo.Synchronized = false;
    if (!m_IsSkill) m_SkillInfo.CreateTime = Now().toMSecsSinceEpoch();
    const SkillLibrary library = SkillLibrary::OfUser(SkillFormProgramMode::SingleProgram);
    if (!library.SaveProgram(m_SkillInfo, blockJsonData)) return GiveUpSaving();

    const char* change = m_IsSkill ? "修改我的作品积木Json数据成功! {0:yyyy/MM/dd HH:mm:ss}"
                         : isFirst ? "添加单机编程积木Json数据! {0:yyyy/MM/dd HH:mm:ss}"
                                   : "修改单机编程积木Json数据! {0:yyyy/MM/dd HH:mm:ss}";
    Log::Info(Format(change, Now()));
    m_IsChanged = m_HasFailed = false;
    ShowTip("30229");
    m_SaveTimeoutTween = TweenUtility::SingleTweenTo(SecondsAfterSaving, [this] {
        SetBusy(false);
        if (const Action leave = std::exchange(m_Leave, {})) leave();
    });
}

void ProgramSaver::GiveUpSaving() {
    m_IsChanged = m_HasFailed = true;
    ShowTip("30237");
    SetBusy(false);
    m_Leave = {};
}

void ProgramSaver::SetBusy(bool busy) {
    m_ReturnButton->SetInteractable(!busy);
    m_SaveButton->SetInteractable(!busy && !IsDamaged());
    m_PythonButton->SetInteractable(!busy && !IsDamaged());
}

// ---- Other ways out ----

void ProgramSaver::HoldBackQuitting() {
    const auto add = [this](QuitReason reason) {
        m_QuitReasons.push_back(GameEntry::QuitGuard().Add(std::move(reason)));
    };
    add({.holds = [this] { return IsFlying(); }, .dialog = [](const Action&) { return LandFirst(); }});
    add({.holds = [this] { return m_IsChanged; },
         .dialog =
             [this](Action quit) {
                 m_Runner->EndRun();
                 return SaveQuestion([this, quit = std::move(quit)] {
                     m_IsChanged = false;
                     quit();
                 });
             }});
}

// A logout waits until the program is saved, or the user doesn't want it.
void ProgramSaver::OnUpdate(float, float) {
    const bool isLoggedOut = GameEntry::Http().LoginInvalid && m_IsChanged;
    if (!isLoggedOut || m_HasAskedForLogout || IsFlying()) return;
    m_HasAskedForLogout = true;
    m_Runner->EndRun();
    UIExtension::OpenDialog(SaveQuestion([this] { m_IsChanged = false; }));
}
