#include "base/forms/Ask.h"

#include "base/forms/UIExtension.h"
#include "base/GameEntry.h"
#include "base/localization/Text.h"
#include "engine/ui/InterfaceTexts.h"
#include "link/DroneManager.h"

static DialogParams Dialog(int buttons, const QString& title, const QString& message, std::function<void()> onConfirm) {
    DialogParams dialog;
    dialog.Mode = buttons;
    dialog.Title = InterfaceTexts::Instance().TextOf(title);
    dialog.Message = InterfaceTexts::Instance().TextOf(message);
    if (onConfirm) dialog.OnClickConfirm = [onConfirm = std::move(onConfirm)](const QString&) { onConfirm(); };
    return dialog;
}

void Ask(const QString& title, const QString& message, std::function<void()> onConfirm,
         std::function<void()> onCancel) {
    DialogParams question = Dialog(2, title, message, std::move(onConfirm));
    if (onCancel) question.OnClickCancel = [onCancel = std::move(onCancel)](const QString&) { onCancel(); };
    UIExtension::OpenDialog(question);
}

void Tell(const QString& title, const QString& message, std::function<void()> onConfirm) {
    UIExtension::OpenDialog(Dialog(1, title, message, std::move(onConfirm)));
}

DialogParams LandFirst() {
    const DroneManager& drones = GameEntry::DroneMgr();
    const bool isLost = !drones.PilotInFlight(false) && !drones.LostInFlight().empty();
    return {.Mode = 1,
            .Title = Text("20015"),
            .Message = Text(isLost ? "Flight.WaitForLost" : "90025"),
            .ConfirmText = Text("20052")};
}

DialogParams QuitAnyway(const QString& message, std::function<void()> quit) {
    return Dialog(2, "20015", message, std::move(quit));
}
