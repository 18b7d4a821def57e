#include "piloting/settings/AskFirst.h"

#include "engine/data/Localization.h"
#include "shell/forms/UIExtension.h"
#include "shell/GameEntry.h"

void AskFirst(const QString& title, const QString& message, std::function<void()> onConfirm) {
    const Localization& texts = GameEntry::Localization();
    DialogParams question;
    question.Mode = 2;
    question.Title = texts.GetString(title);
    question.Message = texts.GetString(message);
    question.ConfirmText = texts.GetString("90002");
    question.OnClickConfirm = [onConfirm = std::move(onConfirm)](const QString&) { onConfirm(); };
    question.CancelText = texts.GetString("90001");
    UIExtension::OpenDialog(question);
}
