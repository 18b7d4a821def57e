#pragma once
#include "base/forms/DialogParams.h"
#include "engine/frame/EventSubscriptions.h"
#include "engine/frame/Tween.h"
#include "engine/ui/FormLogic.h"
#include "programming/works/SkillInfo.h"

#include <memory>

class Label;
class SingleGameProgrammingAdapter;
struct ModifiedBlocksEventArgs;
struct QuitReason;
struct UpdateBlockJsonDataEventArgs;

// Saves the program among the user's projects, and leads back to the menu. Only the editor page has the program, so
// that both begin with a question to it. Nobody leaves a flying drone, or loses a changed program, without having been
// asked.
class ProgramSaver : public Panel {
public:
    explicit ProgramSaver(FormLogic& form);

    void Begin(SingleGameProgrammingAdapter& runner);  // with a new program, or the one that the user opened
    void End();
    bool IsDamaged() const { return m_DamagedPanel->Active(); }  // what the user opened: nothing is saved over it

protected:
    void OnUpdate(float elapseSeconds, float realElapseSeconds) override;

private:
    using Action = std::function<void()>;
    enum class Purpose { None, Save, Return };

    void OpenSkillInfo();
    void OnModifiedBlocksNumber(const EventSender& sender, const ModifiedBlocksEventArgs& e);
    void UpdateBlockNumberText(int blockNumber);

    void OnReturnButtonClickEvent();
    void OnSaveButtonClickEvent();
    void SaveThen(Action leave);
    void AskPageTo(Purpose purpose, Action onSilence);
    void OnUpdateBlockJsonData(const EventSender& sender, const UpdateBlockJsonDataEventArgs& e);
    DialogParams SaveQuestion(Action leave);
    void FinishSaving(const QString& blockJsonData);
    void GiveUpSaving();
    void SetBusy(bool busy);

    bool IsFlying() const;
    void HoldBackQuitting();

    Widget* m_ReturnButton;
    Widget* m_SaveButton;
    Widget* m_PythonButton;
    Widget* m_DamagedPanel;
    Label* m_ProgrammingNameText;
    Label* m_BlockNumberText;

    EventSubscriptions m_Events;
    std::vector<std::shared_ptr<const QuitReason>> m_QuitReasons;
    SingleGameProgrammingAdapter* m_Runner = nullptr;  // while the screen is open
    SkillInfo m_SkillInfo;
    bool m_IsSkill = false;             // it was opened from the user's projects
    bool m_IsChanged = false;           // since it was last saved or loaded
    bool m_HasFailed = false;           // the last save: the page takes for saved what it has sent
    Purpose m_Awaited = Purpose::None;  // of the program that the page was asked for
    bool m_HasAskedForLogout = false;
    Action m_Leave;  // once the program is saved
    Tween m_SaveTimeoutTween;
};
