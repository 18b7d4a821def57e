#include "shell/states/resources/ProcedureCheckVersion.h"

#include "base/BuiltinDataComponent.h"
#include "base/forms/UIExtension.h"
#include "base/GameEntry.h"
#include "engine/data/Localization.h"
#include "engine/data/Log.h"
#include "engine/device/Device.h"
#include "engine/net/WebRequests.h"
#include "shell/states/resources/ProcedureUpdateVersion.h"
#include "shell/states/resources/ProcedureVerifyResources.h"

#include <stdexcept>

static QString PlatformFolder() {
    switch (Device::Current().Info().kind) {
        case DeviceKind::Windows:
            return "Windows";
        case DeviceKind::MacOS:
            return "MacOS";
        case DeviceKind::IPhone:
            return "IOS";
        case DeviceKind::Android:
            return "Android";
        default:
            throw std::runtime_error("Platform 'Linux' is not supported.");
    }
}

static std::optional<VersionInfo> ParseVersionInfo(const QByteArray& text) {
    const auto json = ParseJson(text);
    if (!json || !json->is_object()) return {};
    try {
        return FromJson<VersionInfo>(*json);
    } catch (const JsonError&) {
        return {};
    }
}

// The application stays here: an older version is of no use any more.
static void AskToUpdateGame(const QString& storePage) {
    const Localization& texts = GameEntry::Localization();
    DialogParams dialog;
    dialog.Mode = 2;
    dialog.Title = texts.GetString("ForceUpdate.Title");
    dialog.Message = texts.GetString("ForceUpdate.Message");
    dialog.ConfirmText = texts.GetString("ForceUpdate.UpdateButton");
    dialog.OnClickConfirm = [storePage](const QString&) {
        if (!storePage.isEmpty()) Device::Current().OpenUrl(storePage);
    };
    dialog.CancelText = texts.GetString("ForceUpdate.QuitButton");
    dialog.OnClickCancel = [](const QString&) { Device::Current().Quit(); };
    UIExtension::OpenDialog(dialog);
}

void ProcedureCheckVersion::OnEnter(StateMachine& stateMachine) {
    const BuildInfo build = GameEntry::BuiltinData().BuildInfo().value_or(BuildInfo());
    const HttpRequest request{.url = Format(build.CheckVersionUrl, PlatformFolder())};
    GameEntry::WebRequest().Send(request, [this, &stateMachine](const HttpReply& reply) {
        if (reply.IsSuccess()) return OnWebRequestSuccess(stateMachine, reply.body);
        Log::Warning(Format("Check version failure, error message is '{0}'.", reply.error));
    });
}

void ProcedureCheckVersion::OnWebRequestSuccess(StateMachine& stateMachine, const QByteArray& answer) {
    const auto version = ParseVersionInfo(answer);
    if (!version) {
        Log::Error("Parse VersionInfo failure.");
        return;
    }
    const BuildInfo build = GameEntry::BuiltinData().BuildInfo().value_or(BuildInfo());
    Log::Info(Format("Latest game version is '{0} ({1})', local game version is '{2} ({3})'.",
                     version->LatestGameVersion, version->InternalGameVersion, build.GameVersion,
                     build.InternalGameVersion));
    if (version->ForceUpdateGame) return AskToUpdateGame(build.AndroidAppUrl);

    m_Resources.SetUpdatePrefixUri(QString(version->UpdatePrefixUri).replace('\\', '/'));
    if (m_Resources.IsVersionListUpToDate(version->InternalResourceVersion)) {
        ContinueWith<ProcedureVerifyResources>();
    } else {
        stateMachine.SetData("VersionInfo", *version);
        ContinueWith<ProcedureUpdateVersion>();
    }
}
