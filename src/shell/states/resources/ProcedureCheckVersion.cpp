/*
 * Fetches a version description for this platform and decides from it how to go on. OnEnter sends
 * the request; a successful reply goes to OnWebRequestSuccess, which leads to
 * ProcedureVerifyResources if the version list is current and to ProcedureUpdateVersion if not. A
 * failed request, an unreadable answer or a forced update leads to neither, and the state stays.
 */
#include "shell/states/resources/ProcedureCheckVersion.h"

#include "base/BuiltinDataComponent.h"
#include "base/GameEntry.h"
#include "engine/data/Log.h"
#include "engine/data/TextFormat.h"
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
        // Any other device kind ends the check with an exception, before a request is sent.
        default:
            throw std::runtime_error("Platform 'Linux' is not supported.");
    }
}

static std::optional<VersionInfo> ParseVersionInfo(const QByteArray& text) {
    const auto json = ParseJson(text);
    // Text that isn't JSON, JSON that isn't an object and an object that doesn't convert all give
    // an empty result, so the caller has one case to handle.
    if (!json || !json->is_object()) return {};
    try {
        return FromJson<VersionInfo>(*json);
    } catch (const JsonError&) {
        return {};
    }
}

void ProcedureCheckVersion::OnEnter(StateMachine& stateMachine) {
    const BuildInfo& build = GameEntry::BuiltinData().BuildInfo();
    // The configured address is a pattern: the folder, such as "Android", replaces its {0}.
    const HttpRequest request{.url = Format(build.CheckVersionUrl, PlatformFolder())};
    // The callback uses this state and the state machine, so both must still exist when the reply
    // arrives.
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
    const BuildInfo& build = GameEntry::BuiltinData().BuildInfo();
    Log::Info(Format("Latest game version is '{0} ({1})', local game version is '{2} ({3})'.",
                     version->LatestGameVersion, version->InternalGameVersion, build.GameVersion,
                     build.InternalGameVersion));
    if (version->ForceUpdateGame) {  // an older application is of no use any more: it stays here
        // The callback holds its own copy of the address and doesn't depend on the build info
        // later; with an empty address it opens nothing.
        return AskToUpdate("ForceUpdate", [storePage = build.AndroidAppUrl] {
            if (!storePage.isEmpty()) Device::Current().OpenUrl(storePage);
        });
    }

    // Backslashes become slashes, as in a\b to a/b. The prefix is set whichever branch follows.
    m_Resources.SetUpdatePrefixUri(QString(version->UpdatePrefixUri).replace('\\', '/'));
    if (m_Resources.IsVersionListUpToDate(version->InternalResourceVersion)) {
        ContinueWith<ProcedureVerifyResources>();
    } else {
        stateMachine.SetData("VersionInfo", *version);
        ContinueWith<ProcedureUpdateVersion>();
    }
}
