#include "programming/works/SkillLibrary.h"

#include "base/files/FileUtility.h"
#include "base/GameEntry.h"
#include "base/utility/DateTimeUtility.h"
#include "cloud/ExternalDataComponent.h"
#include "engine/data/Log.h"
#include "engine/data/PlainFileName.h"
#include "programming/works/OldSkillInfos.h"
#include "programming/works/SkillFileName.h"

#include <algorithm>
#include <array>
#include <QDir>
#include <QRegularExpression>

static QString NameOf(SkillFormProgramMode mode) {
    switch (mode) {
        case SkillFormProgramMode::TeamProgram:
            return "Team";
        case SkillFormProgramMode::DragProgram:
            return "Drag";
        default:
            return "Single";
    }
}

SkillLibrary::SkillLibrary(const QString& userFolder, SkillFormProgramMode mode, const Clock& clock)
    : m_UserFolder(userFolder),
      m_Mode(mode),
      m_FolderPath(userFolder + '/' + NameOf(mode) + "Program"),
      m_IndexPath(userFolder + '/' + NameOf(mode) + "SkillInfos.json"),
      m_Clock(clock) {}

SkillLibrary SkillLibrary::OfUser(SkillFormProgramMode mode) {
    return {GameEntry::ExternalData().UserFolder(), mode, GameEntry::Base().GetClock()};
}

std::unique_lock<std::recursive_mutex> SkillLibrary::Lock() const {
    static std::array<std::recursive_mutex, size_t(SkillFormProgramMode::DragProgram) + 1> mutexes;
    return std::unique_lock(mutexes.at(size_t(m_Mode)));
}

// ---- The index ----

std::vector<SkillInfo> SkillLibrary::LoadSkillInfos() const {
    const auto lock = Lock();
    if (m_Mode == SkillFormProgramMode::SingleProgram) ConvertOldSkillInfos(m_UserFolder, m_FolderPath, m_IndexPath);
    QDir().mkpath(m_FolderPath);
    const Records known = ReadIndex();
    Records records = AddOrRemoveSkillInfoByProgramFileName(known);
    for (SkillInfo& record : records) {  // an earlier version took no fingerprints
        if (record.Synchronized && record.CloudPrograms.isEmpty())
            record.CloudPrograms = FingerprintOf(ReadProgram(record).value_or(QString()));
    }
    if (records != known || !QFile::exists(m_IndexPath)) WriteIndex(records);
    return records;
}

SkillLibrary::Records SkillLibrary::ReadIndex() const {
    QFile file(m_IndexPath);
    const QByteArray text = file.open(QFile::ReadOnly) ? file.readAll() : QByteArray();
    if (text.isEmpty()) return {};
    const std::optional<OrderedJson> index = ParseJson(text);
    if (!index || !index->is_array()) {
        Log::Error("The index of programs is damaged and made anew: " + m_IndexPath);
        return {};
    }
    Records records;
    for (const OrderedJson& record : *index) {
        try {
            records.push_back(FromJson<SkillInfo>(record));
        } catch (const JsonError& error) {
            Log::Error(QString("A record in the index of programs is damaged: ") + error.what());
        }
    }
    return records;
}

bool SkillLibrary::WriteIndex(Records records) const {
    std::ranges::stable_sort(records, std::greater(), &SkillInfo::CreateTime);
    return FileUtility::FileWriteAllTextAsync(m_IndexPath, records.empty() ? QString() : ToJsonText(records)).result();
}

qint64 SkillLibrary::FreeCreateTime(const Records& others, qint64 wanted) {
    while (std::ranges::count(others, wanted, &SkillInfo::CreateTime) > 0) ++wanted;
    return wanted;
}

SkillLibrary::Records SkillLibrary::AddOrRemoveSkillInfoByProgramFileName(Records records) const {
    static const QRegularExpression unfinished(R"(\.json\.\w{6}$)");  // what a crash leaves of a file being written
    QStringList files = QDir(m_FolderPath).entryList(QDir::Files, QDir::Name);
    files.removeIf([](const QString& name) { return name.contains(unfinished); });

    std::erase_if(records, [&](const SkillInfo& record) { return !files.removeOne(record.BlockJsonFileName); });
    for (const QString& file : files) {
        const SkillFileName name = SkillFileName::Parse(file);
        const qint64 time = name.time.value_or(m_Clock.Now()).toMSecsSinceEpoch();
        records.push_back({.BlockJsonFileName = file,
                           .ProgramName = name.programName,
                           .CreateTime = FreeCreateTime(records, time),
                           .LocationMode = name.locationMode});
    }
    std::ranges::stable_sort(records, std::greater(), &SkillInfo::CreateTime);
    return records;
}

// ---- The programs ----

std::optional<QString> SkillLibrary::ReadProgram(const SkillInfo& skillInfo) const {
    QFile file(PathOf(skillInfo.BlockJsonFileName));
    QByteArray program = skillInfo.BlockJsonData.toUtf8();
    if (IsPlainFileName(skillInfo.BlockJsonFileName) && file.exists()) {
        program = file.open(QFile::ReadOnly) ? file.readAll() : QByteArray();
    }
    std::optional<OrderedJson> json = ParseJson(program);
    if (!json) json = ParseJson(program.replace("\\'", ""));  // former pages escaped apostrophes, which JSON doesn't
    if (json && json->is_object()) return QString::fromUtf8(program);
    Log::Error("A program is damaged or gone: " + file.fileName());
    return {};
}

bool SkillLibrary::SaveProgram(SkillInfo& skillInfo, const QString& program) const {
    const auto lock = Lock();
    QDir().mkpath(m_FolderPath);
    if (!FileUtility::FileWriteAllTextAsync(PathOf(skillInfo.BlockJsonFileName), program).result()) return false;
    Records records = LoadSkillInfos();
    std::erase_if(records,
                  [&](const SkillInfo& record) { return record.BlockJsonFileName == skillInfo.BlockJsonFileName; });
    skillInfo.CreateTime = FreeCreateTime(records, skillInfo.CreateTime);
    records.push_back(skillInfo);
    return WriteIndex(std::move(records));
}

std::optional<SkillLibrary::Records> SkillLibrary::Update(const std::function<void(Records& records)>& change) const {
    const auto lock = Lock();
    Records records = AddOrRemoveSkillInfoByProgramFileName(ReadIndex());
    change(records);
    std::ranges::stable_sort(records, std::greater(), &SkillInfo::CreateTime);
    return WriteIndex(records) ? std::optional(std::move(records)) : std::nullopt;
}

bool SkillLibrary::Change(const SkillInfo& skillInfo,
                          const std::function<bool(Records& records, SkillInfo& changed)>& change) const {
    const auto lock = Lock();
    Records records = LoadSkillInfos();
    const auto changed =
        std::ranges::find_if(records, [&](const SkillInfo& record) { return record.IsSameAs(skillInfo); });
    if (changed != records.end() && change(records, *changed)) return WriteIndex(std::move(records));
    Log::Error("A saved program can't be changed: " + skillInfo.BlockJsonFileName);
    return false;
}

bool SkillLibrary::Rename(const SkillInfo& skillInfo, const QString& programName) const {
    return Change(skillInfo, [&](Records&, SkillInfo& changed) {
        const QString& fileName = changed.BlockJsonFileName;
        const QString newName = SkillFileName::Renamed(fileName, programName, changed.LocationMode);
        if (QFile::rename(PathOf(fileName), PathOf(newName))) changed.BlockJsonFileName = newName;
        changed.ProgramName = programName;
        changed.Synchronized = false;
        return true;  // where another one has that file, this one keeps its own
    });
}

bool SkillLibrary::Copy(const SkillInfo& skillInfo) const {
    return Change(skillInfo, [&](Records& records, SkillInfo& source) {
        SkillInfo copy = source;
        copy.CreateTime = FreeCreateTime(records, m_Clock.Now().toMSecsSinceEpoch());
        copy.BlockJsonFileName = SkillFileName::Create(source.ProgramName, source.LocationMode,
                                                       DateTimeUtility::GetDateTime(quint64(copy.CreateTime)));
        copy.ProgramSkillLevel = {};
        copy.SpecialSkillLevel = {};
        copy.Synchronized = false;
        if (!QFile::copy(PathOf(source.BlockJsonFileName), PathOf(copy.BlockJsonFileName))) return false;
        records.push_back(std::move(copy));
        return true;
    });
}

bool SkillLibrary::Delete(const SkillInfo& skillInfo) const {
    return Change(skillInfo, [&](Records& records, const SkillInfo& deleted) {
        if (!QFile::remove(PathOf(deleted.BlockJsonFileName))) return false;
        std::erase(records, SkillInfo(deleted));
        return true;
    });
}

bool SkillLibrary::Bind(const SkillInfo& skillInfo, const QString& SNCode, ProgramSkillLevel programSkillLevel,
                        SpecialSkillLevel specialSkillLevel) const {
    return Change(skillInfo, [&](Records& records, SkillInfo& bound) {
        for (SkillInfo& record : records) {
            if (record.ProgramSkillLevel != programSkillLevel || record.SpecialSkillLevel != specialSkillLevel)
                continue;
            record.ProgramSkillLevel = {};
            record.SpecialSkillLevel = {};
        }
        bound.SNCode = SNCode;
        bound.ProgramSkillLevel = programSkillLevel;
        bound.SpecialSkillLevel = specialSkillLevel;
        bound.MachineType = MachineType::Drone;
        return true;
    });
}
