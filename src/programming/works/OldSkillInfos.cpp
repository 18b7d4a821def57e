#include "programming/works/OldSkillInfos.h"

#include "base/files/FileUtility.h"
#include "engine/data/Log.h"
#include "engine/data/RecordFile.h"
#include "programming/works/SkillInfo.h"

#include <QDateTime>
#include <QDir>

struct OldSkillInfos {
    std::vector<OrderedJson> SingleSkillInfos;
    static constexpr auto Fields() { return std::tuple{Field("SingleSkillInfos", &OldSkillInfos::SingleSkillInfos)}; }
};

static qint64 ToMilliseconds(const QString& time) {
    if (time.isEmpty()) return SkillInfo::NeverUploaded;
    for (const char* format : {"yyyy/M/d H:mm:ss", "yyyy-M-d H:mm:ss", "yyyy-M-dTH:mm:ss"}) {
        if (const auto parsed = QDateTime::fromString(time, format); parsed.isValid())
            return parsed.toMSecsSinceEpoch();
    }
    return 0;
}

// The fields are those of today; only the times were texts.
static SkillInfo Convert(OrderedJson old) {
    const QString createTime = old.contains("CreateTime") ? JsonValue::ToText(old["CreateTime"]) : QString();
    for (const char* name : {"CreateTime", "UploadTime", "BlockJsonData"}) old.erase(name);
    auto skillInfo = FromJson<SkillInfo>(old);
    skillInfo.CreateTime = ToMilliseconds(createTime);
    return skillInfo;
}

void ConvertOldSkillInfos(const QString& userFolder, const QString& folderPath, const QString& indexPath) {
    const QDir folder = userFolder;
    if (folder.exists("Program") && !QDir(folderPath).exists()) QDir().rename(folder.filePath("Program"), folderPath);

    const QString oldIndexPath = folder.filePath("AllSkillInfos.txt");
    if (!QFile::exists(oldIndexPath)) return;
    std::vector<SkillInfo> records;
    QString error;
    try {
        const auto old = ReadRecordFile<OldSkillInfos>(oldIndexPath, &error);
        if (old) std::ranges::transform(old->SingleSkillInfos, std::back_inserter(records), Convert);
    } catch (const std::exception& fault) {
        error = fault.what();
    }
    if (!error.isEmpty()) Log::Error("The old index of programs is damaged: " + error);
    if (FileUtility::FileWriteAllTextAsync(indexPath, ToJsonText(records)).result()) QFile::remove(oldIndexPath);
}
