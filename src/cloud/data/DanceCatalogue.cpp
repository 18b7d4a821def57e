#include "cloud/data/DanceCatalogue.h"

#include "base/files/FileUtility.h"
#include "engine/data/Log.h"
#include "engine/data/PlainFileName.h"
#include "engine/data/RecordFile.h"
#include "engine/data/TextFormat.h"

#include <QDir>
#include <QFileInfo>

struct Kind {
    const char* file;
    const char* logged;
};

static Kind KindOf(StoreMode storeMode) {
    switch (storeMode) {
        case StoreMode::Program:
            return {"Scratch", "编程"};
        case StoreMode::Authorize:
            return {"Authorize", "定制"};
        default:
            return {"Universal", "通用"};
    }
}

static QString PathOf(const QString& userFolder, StoreMode storeMode, LocationMode locationMode) {
    return Format("{0}/{1}{2}DanceStepInfos.json", userFolder, KindOf(storeMode).file,
                  locationMode == LocationMode::QR ? "QR" : "UWB");
}

// Servers name files with the folders that they lie in.
static QString FileName(const QString& fullPath) {
    const QString name = fullPath.section('/', -1);
    return IsPlainFileName(name) ? name : QString();
}

std::optional<DanceStepPaths> DanceCatalogue::PathsOf(const DanceStepInfo& danceStepInfo, const QString& userFolder) {
    DanceStepPaths paths;
    if (const QString preview = FileName(danceStepInfo.previewImageFullPath); !preview.isEmpty())
        paths.preview = userFolder + "/DanceStepGif/" + preview;
    if (danceStepInfo.bookType == int(StoreMode::Program)) {
        if (!IsPlainFileName(danceStepInfo.fileFullPath)) return {};
        paths.folder = userFolder + "/ScratchDanceSteps/" + danceStepInfo.fileFullPath;
        return paths;
    }
    const QString archive = FileName(danceStepInfo.fileFullPath);
    const QString show = QFileInfo(archive).completeBaseName();
    if (!IsPlainFileName(show) || show == archive) return {};  // it is unpacked beside the archive
    paths.zip = userFolder + "/DanceStepZip/" + archive;
    paths.folder = userFolder + "/DanceStepZip/" + show;
    return paths;
}

std::vector<DanceStepInfo> DanceCatalogue::Load(const QString& userFolder, StoreMode storeMode,
                                                LocationMode locationMode) {
    m_Full.clear();
    const QString path = PathOf(userFolder, storeMode, locationMode);
    if (!QFile::exists(path)) {
        Log::Warning(Format("加载{0}舞步信息失败,文件不存在,文件路径:{1}", KindOf(storeMode).logged, path));
        return {};
    }
    QString error;
    m_Full = ReadRecordFile<std::vector<DanceStepInfo>>(path, &error).value_or(std::vector<DanceStepInfo>());
    if (!error.isEmpty())
        Log::Error(Format("加载{0}舞步信息失败,文件路径:{1}!{2}", KindOf(storeMode).logged, path, error));

    std::vector<DanceStepInfo> here = m_Full;
    std::erase_if(here, [&](const DanceStepInfo& info) {
        const auto paths = PathsOf(info, userFolder);
        return info.fileId.isEmpty() || !paths || !QFile::exists(paths->zip.isEmpty() ? paths->folder : paths->zip);
    });
    if (storeMode == StoreMode::Program) m_Full = here;
    return here;
}

bool DanceCatalogue::OverWrite(const std::vector<DanceStepInfo>& danceStepInfos, const QString& userFolder,
                               StoreMode storeMode, LocationMode locationMode) {
    QDir().mkpath(userFolder);
    const QString text = danceStepInfos.empty() ? QString() : ToJsonText(danceStepInfos);
    const QString path = PathOf(userFolder, storeMode, locationMode);
    if (!FileUtility::FileWriteAllTextAsync(path, text).result()) return false;
    m_Full = danceStepInfos;
    return true;
}
