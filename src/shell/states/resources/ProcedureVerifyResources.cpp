#include "shell/states/resources/ProcedureVerifyResources.h"

#include "engine/data/Log.h"
#include "engine/data/TextFormat.h"
#include "shell/states/resources/ProcedureCheckResources.h"

void ProcedureVerifyResources::OnEnter(StateMachine&) {
    const auto started = [](int count, qint64 totalLength) {
        Log::Info(Format("Start verify resources, verify resource count '{0}', verify resource total length '{1}'.",
                         count, totalLength));
    };
    const auto verified = [](const QString& name, bool isSound) {
        if (isSound) {
            Log::Info(Format("Verify resource '{0}' success.", name));
        } else {
            Log::Warning(Format("Verify resource '{0}' failure.", name));
        }
    };
    m_Resources.VerifyResources(started, verified, [this](bool result) {
        Log::Info(Format("Verify resources complete, result is '{0}'.", result));
        ContinueWith<ProcedureCheckResources>();
    });
}
