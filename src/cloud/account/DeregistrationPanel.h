#pragma once
#include "engine/ui/FormLogic.h"

class Label;
class Toggle;

// Asks why the registration of a drone is to be cancelled. Whoever shows it does the rest.
class DeregistrationPanel : public Panel {
public:
    // What the dialog over the panel says.
    enum class OperateDialog { Hidden, Question, Working, Succeeded, Failed };

    DeregistrationPanel(FormLogic& form, Widget& root);

    void Initialize();  // puts everything back and hides it
    void OpenDeregistrationPanel();
    void ShowOrHideOperateDialog(OperateDialog state);

    UIEvent<> ConfirmOperateDialogButtonClickEvent;

private:
    void OnUpdate(float elapseSeconds, float realElapseSeconds) override;
    void ShowAppDownloadGroup(bool active);
    void OnReturnButtonClickEvent();

    std::vector<Toggle*> m_ReasonToggles;  // the first one is on at the start
    Label* m_SNCodeText;
    Widget* m_OperateGroup;
    Widget* m_AppDownloadGroup;
    Widget* m_OperateDialog;
    Widget* m_OperateImage;  // turns while something is under way
    Label* m_DescriptionText;
    Widget* m_OperateButtons;
};
