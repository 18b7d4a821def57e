#pragma once
#include <QString>
#include <QVector3D>
#include <vector>

class ExternalDataComponent {
public:
    void Initialize() {}
    void Shutdown() {}
    void SyncUserDetailInfo() {}
    void LoadCustomSettings() {}
    void LoadLocalFirmwareInfo() {}
    void OverWriteAIModuleMNNFiles() {}
    std::vector<QVector3D> GetTakeOffPosition(const QString&) const { return {}; }
};
