#include "formation/folder/CreateDanceFile.h"

#include "base/GameEntry.h"
#include "cloud/ExternalDataComponent.h"
#include "engine/data/Log.h"
#include "engine/data/Settings.h"
#include "engine/data/TextFormat.h"
#include "play/Place.h"

#include <algorithm>
#include <QDir>
#include <QTemporaryDir>

static DanceStepInfo DanceStepInfoOf(const HeadInfo& head, quint64 timestamp, LocationMode locationMode) {
    const QString name = GameEntry::Setting().Get(Place::LabProgramName);
    return {.fileId = QString::number(timestamp % 1'000'000'000),
            .fileFullPath = QString::number(timestamp),
            .bookType = quint8(StoreMode::Program),
            .dronenum = quint16(head.DroneNumber),
            .duration = int(head.Seconds * 1000),
            .name = name,
            .nameEn = name,
            .nameRu = name,
            .nameJap = name,
            .nameKr = name,
            .nameTw = name,
            .width = 2,
            .positionType = quint8(locationMode)};
}

static void OverWriteDanceStepInfos(const HeadInfo& head, quint64 timestamp) {
    ExternalDataComponent& data = GameEntry::ExternalData();
    LocationMode locationMode = GameEntry::Setting().Get(Place::ProgramLocationMode);
    if (locationMode == LocationMode()) locationMode = LocationMode::QR;
    const DanceStepInfo newShow = DanceStepInfoOf(head, timestamp, locationMode);
    std::vector<DanceStepInfo> shows = data.LoadDanceStepInfos(StoreMode::Program, locationMode);
    std::erase_if(shows, [&](const DanceStepInfo& show) { return show.fileId == newShow.fileId; });
    shows.push_back(newShow);
    std::ranges::sort(shows, std::greater(), &DanceStepInfo::fileFullPath);  // the newest first
    if (!data.OverWriteDanceStepInfos(shows, StoreMode::Program, locationMode))
        throw std::runtime_error("the catalogue can't be written");
}

// Puts a finished folder in the place of another one, which stays when that fails.
static void ReplaceFolder(const QString& folder, const QString& newFolder) {
    const QTemporaryDir aside(folder + ".XXXXXX");
    const QString former = aside.filePath("former");
    const bool hadFormer = QDir(folder).exists();
    if ((!hadFormer || QDir().rename(folder, former)) && QDir().rename(newFolder, folder)) return;
    if (hadFormer) QDir().rename(former, folder);
    throw std::runtime_error("the folder can't be replaced");
}

std::optional<HeadInfo> CreateDanceFile(const std::vector<ScratchDanceInfo>& steps, quint64 timestamp) try {
    const QString shows = GameEntry::ExternalData().UserFolder() + "/ScratchDanceSteps";
    QDir().mkpath(shows);
    const QString folder = shows + '/' + QString::number(timestamp);
    QTemporaryDir unfinished(folder + ".XXXXXX");
    const HeadInfo head = WriteDanceFolder(steps, unfinished.path());
    OverWriteDanceStepInfos(head, timestamp);
    ReplaceFolder(folder, unfinished.path());
    unfinished.setAutoRemove(false);
    return head;
} catch (const std::runtime_error& error) {
    Log::Error(Format("The show of a team program can't be written: {0}", error.what()));
    return {};
}
