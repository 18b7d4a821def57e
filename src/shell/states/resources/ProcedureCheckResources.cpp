/*
 * Lets the resource manager check the resources and picks the next state from the result:
 * ProcedurePreload if nothing needs an update, else ProcedureUpdateResources.
 */
#include "shell/states/resources/ProcedureCheckResources.h"

#include "engine/data/Log.h"
#include "engine/data/TextFormat.h"
#include "shell/states/ProcedurePreload.h"
#include "shell/states/resources/ProcedureUpdateResources.h"

void ProcedureCheckResources::OnEnter(StateMachine& stateMachine) {
    m_Resources.CheckResources([&](int updateCount, qint64 compressedLength, qint64 uncompressedLength) {
        Log::Info(
            Format("Check resources complete, '{0}' resources need to update, compressed length is '{1}', "
                   "uncompressed length is '{2}'.",
                   updateCount, compressedLength, uncompressedLength));
        if (updateCount == 0) return ContinueWith<ProcedurePreload>();
        // ProcedureUpdateResources reads these in its OnEnter, as int and qint64, so they must be
        // stored before the state changes.
        stateMachine.SetData("UpdateResourceCount", updateCount);
        stateMachine.SetData("UpdateResourceTotalCompressedLength", compressedLength);
        ContinueWith<ProcedureUpdateResources>();
    });
}
