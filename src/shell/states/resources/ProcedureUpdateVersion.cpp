#include "shell/states/resources/ProcedureUpdateVersion.h"

#include "engine/data/Log.h"
#include "engine/data/TextFormat.h"
#include "shell/states/resources/ProcedureVerifyResources.h"

void ProcedureUpdateVersion::OnEnter(StateMachine& stateMachine) {
    const auto version = stateMachine.GetData<VersionInfo>("VersionInfo");
    stateMachine.RemoveData("VersionInfo");
    m_Resources.UpdateVersionList(version, [this](const QString& uri, const QString& errorMessage) {
        if (!errorMessage.isEmpty()) {
            Log::Warning(Format("Update version list from '{0}' failure, error message is '{1}'.", uri, errorMessage));
            return;
        }
        Log::Info(Format("Update version list from '{0}' success.", uri));
        ContinueWith<ProcedureVerifyResources>();
    });
}
