/*
 * Turns the JSON of a block project into generated drones, or counts them and collects their
 * starts without generating them. Both entry points take the same path: Read parses the targets,
 * IsShow checks the conditions and the length, then the work splits by kind, with stages for a
 * group and jsonArraySort for single drones. Exceptions on the way end in a log line and a
 * fallback result.
 */
#include "legacy_generator/DanceByJson.h"

#include "engine/data/JsonRecord.h"
#include "engine/data/Log.h"
#include "legacy_generator/GroupDanceCheck.h"
#include "legacy_generator/GroupScript.h"
#include "legacy_generator/ScratchBlock.h"
#include "legacy_generator/SingleDance.h"
#include "legacy_generator/SingleDanceCheck.h"

#include <algorithm>

using namespace Modules::Communication;

namespace {

struct Project {
    bool isGroup = false;
    std::vector<ScratchTarget> targets;
};

struct Meta {
    QString pattern;
    static constexpr auto Fields() { return std::tuple{Field("pattern", &Meta::pattern)}; }
};

struct StoredTarget {
    QString name;
    bool isStage = false;
    OrderedJson blocks;
    static constexpr auto Fields() {
        return std::tuple{Field("name", &StoredTarget::name), Field("isStage", &StoredTarget::isStage),
                          Field("blocks", &StoredTarget::blocks)};
    }
};

struct StoredProject {
    std::optional<Meta> meta;
    std::optional<std::vector<StoredTarget>> targets;
    static constexpr auto Fields() {
        return std::tuple{Field("meta", &StoredProject::meta), Field("targets", &StoredProject::targets)};
    }
};

Project Read(const QString& data) {
    StoredProject stored = FromJson<StoredProject>(OrderedJson::parse(data.toStdString()));
    if (!stored.meta || !stored.targets) throw JsonError("it is no project");
    // A pattern other than exactly ADVENTURE makes a group, which also decides how the script
    // treats its last block.
    Project project{.isGroup = stored.meta->pattern != "ADVENTURE"};
    const auto lastBlock = project.isGroup ? ScratchScript::LastBlock::Skipped : ScratchScript::LastBlock::Read;
    for (StoredTarget& target : *stored.targets)
        project.targets.push_back({target.name, target.isStage, {std::move(target.blocks), lastBlock}});
    return project;
}

bool IsShow(const Project& project) {
    // 600 seconds in frames; a show of exactly that length still passes.
    constexpr int MaxFrames = 10 * 60 * int(DanceGeneratedUtils::frequent);
    const ResultCondition result =
        project.isGroup ? checkGroupCreateConditions(project.targets) : checkCreateConditions(project.targets);
    const bool isShow = result.errorDroneResult == ResultCondition::Valid && result.maxDroneFrame <= MaxFrames;
    Log::Write(isShow ? LogLevel::Debug : LogLevel::Error, "conditions==" + result.ToString());
    return isShow;
}

// "UAV 3" is drone 3.
std::optional<int> DroneNumber(const ScratchTarget& target) {
    bool isNumber = false;
    // "UAV 12" gives 12. "UAV3" gives none, since the prefix is removed together with its space
    // and what is left is no number.
    const int number = QString(target.name).remove("UAV ").toInt(&isNumber);
    return isNumber ? std::optional(number) : std::nullopt;
}

// The drones in the order of their numbers; as they stand in the project when one has none.
std::vector<const ScratchTarget*> jsonArraySort(const std::vector<ScratchTarget>& targets) {
    std::vector<const ScratchTarget*> all, drones;
    for (const ScratchTarget& target : targets) {
        if (!target.isStage) all.push_back(&target);
        if (!target.isStage && target.name.startsWith("UAV")) drones.push_back(&target);
    }
    // One missing number gives up the sorting altogether, and the list returned then also holds
    // targets that aren't named UAV.
    for (const ScratchTarget* drone : drones) {
        if (DroneNumber(*drone)) continue;
        Log::Warning(Format("'{0}' in a show project has no number: its drones stay in their order", drone->name));
        return all;
    }
    // Compares numbers rather than names, so "UAV 2" comes before "UAV 10"; the loop above has
    // made sure that each has one to dereference.
    std::ranges::stable_sort(drones, {}, [](const ScratchTarget* drone) { return *DroneNumber(*drone); });
    return drones;
}

// Where a drone starts, as scenes have it; in the middle when its script doesn't say it in numbers.
QVector3D GetDanceCoordinates(const ScratchTarget& target) {
    QVector3D place;
    target.script.ForEachBlock([&](const ScratchBlock& block) {
        // A later block of this kind replaces the place of an earlier one. X 120 and Y -50 give
        // (120, 0, -50), as Y lies on the scene's z axis.
        if (block.Opcode() == "droneNormal_coordinate")
            place = QVector3D(float(block.Integer("X")), 0, float(block.Integer("Y")));
    });
    return place;
}

}  // namespace

std::vector<DanceGeneratedUtils> Modules::Communication::createDanceByJson(const QString& data, bool isSkill) try {
    const Project project = Read(data);
    if (!IsShow(project)) return {};
    std::vector<DanceGeneratedUtils> drones;
    if (project.isGroup) {
        for (const ScratchTarget& target : project.targets) {
            if (!target.isStage) continue;
            const GroupDance group = genrateAllDance(target);
            drones.insert(drones.end(), group.Drones().begin(), group.Drones().end());
        }
    } else {
        for (const ScratchTarget* target : jsonArraySort(project.targets))
            drones.push_back(generateDance(*target, isSkill));
    }
    return drones;
} catch (const std::exception& error) {
    // Drones made before the error are dropped, so the caller gets the whole show or none.
    Log::Error(Format("The show project makes no show: {0}", error.what()));
    return {};
}

int Modules::Communication::GetDanceCount(const QString& data, std::vector<QVector3D>& coordinates) try {
    coordinates.clear();
    const Project project = Read(data);
    if (!IsShow(project)) return 1;
    // Three stages count 24 drones. The 8 has to agree with what genrateAllDance makes of a stage,
    // and coordinates stays empty here.
    if (project.isGroup) return 8 * int(std::ranges::count(project.targets, true, &ScratchTarget::isStage));
    // The same order as in createDanceByJson, so that the n-th start belongs to the n-th drone.
    for (const ScratchTarget* target : jsonArraySort(project.targets))
        coordinates.push_back(GetDanceCoordinates(*target));
    return int(coordinates.size());
} catch (const std::exception& error) {
    Log::Error(Format("The show project makes no show: {0}", error.what()));
    return 1;
}
