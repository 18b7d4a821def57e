#include "programming/works/OpenedSkill.h"

#include "base/files/FileUtility.h"
#include "base/GameEntry.h"
#include "cloud/ExternalDataComponent.h"
#include "engine/data/Log.h"
#include "engine/data/RecordFile.h"
#include "engine/data/Settings.h"
#include "play/Place.h"
#include "programming/works/SkillLibrary.h"

#include <QDir>

static QString RecordPath() { return GameEntry::ExternalData().UserFolder() + "/TempSkillInfo.json"; }

bool OpenedSkill::HandOver(const SkillInfo& skillInfo) {
    const QDir userFolder = GameEntry::ExternalData().UserFolder();
    userFolder.mkpath(".");
    QFile::remove(userFolder.filePath("SkillInfo.txt"));  // of an earlier version
    return FileUtility::FileWriteAllTextAsync(RecordPath(), ToJsonText(skillInfo)).result();
}

bool OpenedSkill::IsExpected() { return GameEntry::Setting().Get(Place::MenuForm) == UIFormId::SkillForm; }

std::optional<SkillInfo> OpenedSkill::Read() {
    QString error;
    auto record = ReadRecordFile<SkillInfo>(RecordPath(), &error);
    if (!record) Log::Error("The record of the program to open can't be read: " + error);
    return record;
}

std::optional<QString> OpenedSkill::ReadProgram(SkillFormProgramMode mode) {
    const std::optional<SkillInfo> record = Read();
    return record ? SkillLibrary::OfUser(mode).ReadProgram(*record) : std::nullopt;
}

QString OpenedSkill::ProgramForPage(SkillFormProgramMode mode) {
    return IsExpected() ? ReadProgram(mode).value_or(QString()) : QString();
}
