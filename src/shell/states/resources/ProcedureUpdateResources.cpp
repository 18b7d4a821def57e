/*
 * Downloads the outdated resources and shows the progress. OnEnter takes over the totals that
 * ProcedureCheckResources stored and starts at once or, on a carrier network, after asking the
 * user. The resource manager then reports to this object: the reports keep m_UpdateLengthData, the
 * bytes received per resource, up to date, and ShowProgress adds them up.
 * OnUpdateResourcesComplete leads on to ProcedurePreload.
 */
#include "shell/states/resources/ProcedureUpdateResources.h"

#include "base/GameEntry.h"
#include "base/localization/Text.h"
#include "engine/data/Log.h"
#include "engine/device/Device.h"
#include "shell/startup/UpdateResourceForm.h"
#include "shell/states/ProcedurePreload.h"

ProcedureUpdateResources::ProcedureUpdateResources(ResourceManager& resources) : ResourceProcedure(resources) {}
// Defined here, where UpdateResourceForm is a complete type, as deleting it through a
// std::unique_ptr requires.
ProcedureUpdateResources::~ProcedureUpdateResources() = default;

void ProcedureUpdateResources::OnEnter(StateMachine& stateMachine) {
    m_UpdateCount = stateMachine.GetData<int>("UpdateResourceCount");
    m_UpdateTotalCompressedLength = stateMachine.GetData<qint64>("UpdateResourceTotalCompressedLength");
    stateMachine.RemoveData("UpdateResourceCount");
    stateMachine.RemoveData("UpdateResourceTotalCompressedLength");
    if (!Device::Current().IsCarrierNetwork()) return StartUpdateResources();
    AskToUpdate("UpdateResourceViaCarrierDataNetwork", [this] { StartUpdateResources(); });
}

void ProcedureUpdateResources::OnLeave(StateMachine&, bool) { m_UpdateResourceForm.reset(); }

void ProcedureUpdateResources::StartUpdateResources() {
    // The form must exist before the update starts, since the reports draw on it through
    // ShowProgress.
    m_UpdateResourceForm = std::make_unique<UpdateResourceForm>();
    Log::Info("Start update resources...");
    m_Resources.UpdateResources(*this);
}

void ProcedureUpdateResources::OnResourceUpdateStart(const QString& name) {
    // The second value is false if the name was there already; its length still goes back to 0.
    const bool isNew = m_UpdateLengthData.insert_or_assign(name, 0).second;
    if (!isNew) Log::Warning(Format("Update resource '{0}' is invalid.", name));
    ShowProgress();
}

bool ProcedureUpdateResources::SetLength(const QString& name, int length) {
    const auto known = m_UpdateLengthData.find(name);
    const bool isKnown = known != m_UpdateLengthData.end();
    if (isKnown) {
        known->second = length;
    } else {
        // An unknown name is not added, and the false result keeps it out of the success count.
        Log::Warning(Format("Update resource '{0}' is invalid.", name));
    }
    return isKnown;
}

void ProcedureUpdateResources::OnResourceUpdateChanged(const QString& name, int currentLength) {
    SetLength(name, currentLength);
    ShowProgress();
}

void ProcedureUpdateResources::OnResourceUpdateSuccess(const QString& name, int compressedLength) {
    Log::Info(Format("Update resource '{0}' success.", name));
    if (SetLength(name, compressedLength)) ++m_UpdateSuccessCount;
    ShowProgress();
}

void ProcedureUpdateResources::OnResourceUpdateFailure(const ResourceFailure& failure) {
    const QString text = Format("Update resource '{0}' failure from '{1}' with error message '{2}', retry count '{3}'.",
                                failure.name, failure.uri, failure.errorMessage, failure.retryCount);
    // The retries are used up: with a total of 3, a failure at count 3 ends here, and what was
    // received stays in the sum.
    if (failure.retryCount >= failure.totalRetryCount) {
        Log::Error(text);
        return;
    }
    Log::Info(text);
    // Forgotten, so that a retry can start as a new entry from 0 without a warning.
    m_UpdateLengthData.erase(failure.name);
    ShowProgress();
}

void ProcedureUpdateResources::OnUpdateResourcesComplete(bool result) {
    Log::Info(result ? "Update resources complete with no errors." : "Update resources complete with errors.");
    // Preloading follows after errors too; the result changes only the log.
    ContinueWith<ProcedurePreload>();
}

static QString ByteLengthText(qint64 bytes) {
    static constexpr const char* Units[] = {"Bytes", "KB", "MB", "GB", "TB", "PB", "EB"};
    double value = double(bytes);
    size_t unit = 0;
    // 1536 becomes 1.50 KB, while 1023 stays 1023 Bytes. Even the largest qint64 ends at 8 EB, so
    // unit stays inside the table.
    for (; value >= 1024; ++unit) value /= 1024;
    return Format(unit == 0 ? "{0} {1}" : "{0:F2} {1}", value, Units[unit]);
}

void ProcedureUpdateResources::ShowProgress() {
    qint64 length = 0;
    for (const auto& [name, received] : m_UpdateLengthData) length += received;
    // Dividing as double keeps the fraction that an integer division would lose: 512 of 2048 is
    // 0.25.
    const float progress = float(double(length) / double(m_UpdateTotalCompressedLength));
    m_UpdateResourceForm->SetProgress(
        progress,
        Text("UpdateResource.Tips", m_UpdateSuccessCount, m_UpdateCount, ByteLengthText(length),
             ByteLengthText(m_UpdateTotalCompressedLength), progress, ByteLengthText(m_Resources.CurrentSpeed())));
}
