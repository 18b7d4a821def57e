#pragma once
#include "base/forms/DialogParams.h"
#include "engine/frame/EventSubscriptions.h"
#include "engine/frame/Tween.h"
#include "engine/ui/FormLogic.h"
#include "programming/protocol/FunctionReturnData.h"
#include "programming/works/SkillInfo.h"

#include <memory>

class Label;
class ProgrammingAdapter;
struct ModifiedBlocksEventArgs;
struct QuitReason;
struct UpdateBlockJsonDataEventArgs;

// Saves the program among the user's projects, and leads back to the menu. Only the editor page has the program, so
// that both begin with a question to it. Nobody leaves a flying drone, or loses a changed program, without having been
// asked. Each editor has a saver of its own, which knows its drones.
class ProgramSaver : public Panel {
public:
    // The buttons are those that need a program, and that nobody waits for it.
    ProgramSaver(FormLogic& form, SkillFormProgramMode mode, const QStringList& buttons);

    void Begin(ProgrammingAdapter& page);  // with a new program, or the one that the user opened
    void End();
    bool IsDamaged() const { return m_DamagedPanel->Active(); }  // what the user opened: nothing is saved over it
    const SkillInfo& GetSkillInfo() const { return m_SkillInfo; }

protected:
    void OnUpdate(float elapseSeconds, float realElapseSeconds) override;

    virtual void CompleteSkillInfo(SkillInfo& skillInfo) const = 0;  // each time before it is saved
    virtual bool IsFlying() const = 0;
    virtual void StopProgram() {}  // or it takes off while the user is asked
    virtual void GotoMenu();
    virtual void OnSaved(const UpdateBlockJsonDataEventArgs& e) { (void)e; }
    virtual void UpdateBlockNumberText(int blockNumber) { (void)blockNumber; }

    bool IsSkill() const { return m_IsSkill; }
    void SaveWith(FunctionReturnType request);  // what the page answers is saved, without a word before

private:
    using Action = std::function<void()>;
    enum class Purpose { None, Save, Return };

    void OpenSkillInfo();
    void OnModifiedBlocksNumber(const EventSender& sender, const ModifiedBlocksEventArgs& e);

    void OnReturnButtonClickEvent();
    void AskBeforeReturning();
    void OnSaveButtonClickEvent();
    void SaveThen(Action leave);
    void AskPageTo(Purpose purpose, FunctionReturnType request, Action onSilence);
    void OnUpdateBlockJsonData(const EventSender& sender, const UpdateBlockJsonDataEventArgs& e);
    DialogParams SaveQuestion(Action leave);
    void FinishSaving(const UpdateBlockJsonDataEventArgs& e);
    void Leave();
    void GiveUpSaving();
    void SetBusy(bool busy);
    void HoldBackQuitting();

    const SkillFormProgramMode m_Mode;
    Widget* m_ReturnButton;
    std::vector<Widget*> m_Buttons;
    Widget* m_DamagedPanel;
    Label* m_ProgrammingNameText;

    EventSubscriptions m_Events;
    std::shared_ptr<const QuitReason> m_QuitReason;
    ProgrammingAdapter* m_Page = nullptr;  // while the screen is open
    SkillInfo m_SkillInfo;
    bool m_IsSkill = false;             // it was opened from the user's projects
    bool m_FirstSaveSkillInfos = true;  // none has been yet
    bool m_IsChanged = false;           // since it was last saved or loaded
    bool m_HasFailed = false;           // the last save: the page takes for saved what it has sent
    Purpose m_Awaited = Purpose::None;  // of the program that the page was asked for
    bool m_HasAskedForLogout = false;
    Action m_Leave;  // once the program is saved
    Tween m_SaveTimeoutTween;
};
