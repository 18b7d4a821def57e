#pragma once
#include "shell/states/resources/ResourceProcedure.h"

#include <map>

class UpdateResourceForm;

// Downloads the newer resources and shows how far it is.
class ProcedureUpdateResources : public ResourceProcedure, ResourceUpdateListener {
public:
    explicit ProcedureUpdateResources(ResourceManager& resources);
    ~ProcedureUpdateResources() override;
    void OnEnter(StateMachine& stateMachine) override;
    void OnLeave(StateMachine& stateMachine, bool isShutdown) override;

private:
    void StartUpdateResources();
    bool SetLength(const QString& name, int length);  // false for one that isn't under way
    void ShowProgress();

    void OnResourceUpdateStart(const QString& name) override;
    void OnResourceUpdateChanged(const QString& name, int currentLength) override;
    void OnResourceUpdateSuccess(const QString& name, int compressedLength) override;
    void OnResourceUpdateFailure(const ResourceFailure& failure) override;
    void OnUpdateResourcesComplete(bool result) override;

    int m_UpdateCount = 0;
    int m_UpdateSuccessCount = 0;
    qint64 m_UpdateTotalCompressedLength = 0;
    std::map<QString, int> m_UpdateLengthData;  // bytes that have come, by resource
    std::unique_ptr<UpdateResourceForm> m_UpdateResourceForm;
};
