#include "shell/states/resources/ResourceProcedure.h"

#include "base/forms/UIExtension.h"
#include "base/localization/Text.h"
#include "engine/device/Device.h"

void ResourceProcedure::AskToUpdate(const QString& question, std::function<void()> update) {
    UIExtension::OpenDialog({.Mode = 2,
                             .Title = Text(question + ".Title"),
                             .Message = Text(question + ".Message"),
                             .ConfirmText = Text(question + ".UpdateButton"),
                             .OnClickConfirm = [update = std::move(update)](const QString&) { update(); },
                             .CancelText = Text(question + ".QuitButton"),
                             .OnClickCancel = [](const QString&) { Device::Current().Quit(); }});
}
