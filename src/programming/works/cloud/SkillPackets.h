#pragma once
#include "cloud/http/WebRequestPacket.h"
#include "programming/works/SkillInfo.h"

// A project as the cloud keeps it, with its program.
struct ProgramInfo {
    qint32 infoId = 0;  // that the cloud has given it
    QString snCode;
    qint32 blockNumber = 0;
    QString blockJsonFileName;
    qint32 programSkillLevel = 0;
    qint32 specialSkillLevel = 0;
    QString programName;
    qint64 uploadTime = 0;
    qint64 createTime = 0;
    qint32 machineType = 0;
    QString blockJsonData;
    qint32 skillType = 0;  // the SkillFormProgramMode
    quint8 positionType = 0;

    static constexpr auto Fields() {
        return std::tuple{Field("infoId", &ProgramInfo::infoId),
                          Field("snCode", &ProgramInfo::snCode),
                          Field("blockNumber", &ProgramInfo::blockNumber),
                          Field("blockJsonFileName", &ProgramInfo::blockJsonFileName),
                          Field("programSkillLevel", &ProgramInfo::programSkillLevel),
                          Field("specialSkillLevel", &ProgramInfo::specialSkillLevel),
                          Field("programName", &ProgramInfo::programName),
                          Field("uploadTime", &ProgramInfo::uploadTime),
                          Field("createTime", &ProgramInfo::createTime),
                          Field("machineType", &ProgramInfo::machineType),
                          Field("blockJsonData", &ProgramInfo::blockJsonData),
                          Field("skillType", &ProgramInfo::skillType),
                          Field("positionType", &ProgramInfo::positionType)};
    }
};

struct GetSkillInfoListResponse : WebResponsePacket<10056, std::vector<ProgramInfo>> {};
inline auto GetSkillInfoListRequest(SkillFormProgramMode mode) {
    return PostJson<GetSkillInfoListResponse>("/sign/game/skill/list", {{"condition", {{"skillType", int(mode)}}}});
}

// What an upload carries, in the order in which the cloud has it.
inline OrderedJson RequestSkillBody(const SkillInfo& skillInfo, const QString& program, SkillFormProgramMode mode,
                                    qint32 infoId) {
    return {{"snCode", ToJson(skillInfo.SNCode)},
            {"blockNumber", skillInfo.BlockNumber},
            {"blockJsonFileName", ToJson(skillInfo.BlockJsonFileName)},
            {"programSkillLevel", int(skillInfo.ProgramSkillLevel)},
            {"specialSkillLevel", int(skillInfo.SpecialSkillLevel)},
            {"programName", ToJson(skillInfo.ProgramName)},
            {"uploadTime", skillInfo.UploadTime},
            {"createTime", skillInfo.CreateTime},
            {"machineType", int(skillInfo.MachineType)},
            {"blockJsonData", ToJson(program)},
            {"skillType", int(mode)},
            {"positionType", int(skillInfo.LocationMode)},
            {"infoId", infoId}};
}

struct AddSkillInfoResponse : WebResponsePacket<10058> {};
inline auto AddSkillInfoRequest(const OrderedJson& body) {
    return PostJson<AddSkillInfoResponse>("/sign/game/skill/add", body);
}

struct ModifySkillInfoResponse : WebResponsePacket<10060> {};
inline auto ModifySkillInfoRequest(const OrderedJson& body) {
    return PostJson<ModifySkillInfoResponse>("/sign/game/skill/update", body);
}

struct DeleteSkillInfoResponse : WebResponsePacket<10062> {};
inline auto DeleteSkillInfoRequest(qint64 infoId) {
    return PostForm<DeleteSkillInfoResponse>("/sign/game/skill/delete", {{"infoId", QString::number(infoId)}});
}
