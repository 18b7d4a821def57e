#include "shell/states/resources/ResourceProcedures.h"

#include "shell/states/resources/ProcedureCheckResources.h"
#include "shell/states/resources/ProcedureCheckVersion.h"
#include "shell/states/resources/ProcedureUpdateResources.h"
#include "shell/states/resources/ProcedureUpdateVersion.h"
#include "shell/states/resources/ProcedureVerifyResources.h"

void AddResourceProcedures(StateMachine& stateMachine, ResourceManager& resources) {
    stateMachine.Add(std::make_unique<ProcedureCheckVersion>(resources));
    stateMachine.Add(std::make_unique<ProcedureUpdateVersion>(resources));
    stateMachine.Add(std::make_unique<ProcedureVerifyResources>(resources));
    stateMachine.Add(std::make_unique<ProcedureCheckResources>(resources));
    stateMachine.Add(std::make_unique<ProcedureUpdateResources>(resources));
}
