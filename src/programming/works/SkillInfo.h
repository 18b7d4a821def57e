#pragma once
#include "engine/data/JsonRecord.h"
#include "link/LocationMode.h"

#include <QCryptographicHash>
#include <vector>

// A program that the user has saved is a "skill" in files and on the wire, and a project on the screen.

// The kinds of programs. The values are stored, and told to the cloud.
enum class SkillFormProgramMode : quint8 { SingleProgram = 1, TeamProgram = 2, DragProgram = 3 };

enum class MachineType : qint32 { Drone = 1, Car = 2 };

// What a saved program can be for its drone in a battle. One of the two is None.
enum class ProgramSkillLevel : quint8 { None, BlackIronSkill, BronzeSkill, SilverSkill, GoldenSkill, PassiveSkill };
enum class SpecialSkillLevel : quint8 { None, Rocket, Shield, Shoot, Scan };

inline QString FingerprintOf(const QString& program) {
    return QCryptographicHash::hash(program.toUtf8(), QCryptographicHash::Md5).toHex();
}

// What the index of saved programs tells about one of them.
struct SkillInfo {
    static constexpr qint64 NeverUploaded = 1672531200000;  // 2023-01-01 in UTC

    QString SNCode;  // of the drone it was last saved with
    qint32 BlockNumber = 0;
    QString BlockJsonFileName;  // no other one has this file
    ::ProgramSkillLevel ProgramSkillLevel = {};
    ::SpecialSkillLevel SpecialSkillLevel = {};
    QString ProgramName;
    qint64 UploadTime = NeverUploaded;  // both in milliseconds since 1970, in UTC
    qint64 CreateTime = 0;              // tells it from all others, here and in the cloud
    ::MachineType MachineType = ::MachineType::Drone;
    QString BlockJsonData;  // the program itself, in place of a file that is missing
    bool Synchronized = false;
    ::LocationMode LocationMode = {};  // of the drones of a team; none for a single one
    // Fingerprints of the programs that the cloud may have of it. Any other one has come from another device since.
    QString CloudPrograms;

    bool operator==(const SkillInfo&) const = default;
    // Whatever has changed about it.
    bool IsSameAs(const SkillInfo& other) const {
        return CreateTime == other.CreateTime && BlockJsonFileName == other.BlockJsonFileName;
    }
    static constexpr auto Fields() {
        return std::tuple{Field("SNCode", &SkillInfo::SNCode),
                          Field("BlockNumber", &SkillInfo::BlockNumber),
                          Field("BlockJsonFileName", &SkillInfo::BlockJsonFileName),
                          Field("ProgramSkillLevel", &SkillInfo::ProgramSkillLevel),
                          Field("SpecialSkillLevel", &SkillInfo::SpecialSkillLevel),
                          Field("ProgramName", &SkillInfo::ProgramName),
                          Field("UploadTime", &SkillInfo::UploadTime),
                          Field("CreateTime", &SkillInfo::CreateTime),
                          Field("MachineType", &SkillInfo::MachineType),
                          Field("BlockJsonData", &SkillInfo::BlockJsonData),
                          Field("Synchronized", &SkillInfo::Synchronized),
                          Field("LocationMode", &SkillInfo::LocationMode),
                          Field("CloudPrograms", &SkillInfo::CloudPrograms)};
    }
};
