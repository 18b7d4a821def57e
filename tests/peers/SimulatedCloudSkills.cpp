#include "peers/SimulatedCloudSkills.h"

SimulatedCloudEndpoints SimulatedCloudSkills::Endpoints() {
    using Call = const SimulatedCloudCall&;
    return {
        {"/sign/game/skill/list",
         [this](Call call) -> SimulatedCloudReply {
             Json skills = Json::array();
             for (const auto& [infoId, skill] : SkillsOf(call.account).items())
                 if (skill["skillType"] == call.body["condition"]["skillType"]) skills.push_back(skill);
             return {.data = skills};
         }},
        {"/sign/game/skill/add",
         [this](Call call) {
             const int infoId = m_State.json.value("nextSkill", 1);
             m_State.json["nextSkill"] = infoId + 1;
             return Keep(call, infoId);
         }},
        {"/sign/game/skill/update",
         [this](Call call) -> SimulatedCloudReply {
             const int infoId = call.body["infoId"];
             if (!SkillsOf(call.account).contains(std::to_string(infoId))) return {0, "There is no such project"};
             return Keep(call, infoId);
         }},
        {"/sign/game/skill/delete",
         [this](Call call) -> SimulatedCloudReply {
             if (SkillsOf(call.account).erase(call["infoId"]) == 0) return {0, "There is no such project"};
             return {};
         }},
    };
}

Json& SimulatedCloudSkills::SkillsOf(const std::string& account) {
    Json& skills = m_State.json["skills"][account];
    if (skills.is_null()) skills = Json::object();
    return skills;
}

SimulatedCloudReply SimulatedCloudSkills::Keep(const SimulatedCloudCall& call, int infoId) {
    Json skill = call.body;
    skill["infoId"] = infoId;
    skill["uploadTime"] = m_State.now().toMSecsSinceEpoch();
    skill["status"] = 1;
    SkillsOf(call.account)[std::to_string(infoId)] = skill;
    return {.data = "done"};
}
