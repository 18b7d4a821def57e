/*
 * Parses the text of a project, makes an actor of each target that isn't the stage, and goes
 * through the programs twice. `CheckCreateConditions` judges start, order and estimated length;
 * when it says `Normal`, `GenerateDance` lets a `ScratchDanceInfo` do the same blocks. The
 * programs hold pointers into the parsed project, which therefore has to live until the frames are
 * made. What is thrown on the way ends in `CreateDanceByJson`, as a status or a line in the log,
 * with an empty show.
 */
#include "formation/generator/CreateDance.h"

#include "engine/data/JsonRecord.h"
#include "engine/data/Log.h"
#include "engine/data/TextFormat.h"
#include "formation/generator/DanceEstimate.h"
#include "formation/generator/DanceProgram.h"
#include "formation/generator/ProgramOrder.h"

#include <map>

using namespace DanceAction;
using Status = ScratchResultStatus;

namespace {

// The actors of a project: one for each drone, and the stage.
struct Target {
    QString name;
    bool isStage = false;
    OrderedJson blocks;

    // "UAV 3" is drone 3.
    std::optional<int> PlaneId() const {
        bool isNumber = false;
        // Without the prefix `isNumber` stays false. "UAV -1" holds a number, but a negative one,
        // and gives no id either.
        const int id = name.startsWith("UAV ") ? name.mid(4).toInt(&isNumber) : -1;
        return isNumber && id >= 0 ? std::optional(id) : std::nullopt;
    }

    static constexpr auto Fields() {
        return std::tuple{Field("name", &Target::name), Field("isStage", &Target::isStage),
                          Field("blocks", &Target::blocks)};
    }
};

struct Meta {
    QString pattern;
    static constexpr auto Fields() { return std::tuple{Field("pattern", &Meta::pattern)}; }
};

struct Project {
    std::optional<Meta> meta;
    std::optional<std::vector<Target>> targets;
    static constexpr auto Fields() {
        return std::tuple{Field("meta", &Project::meta), Field("targets", &Project::targets)};
    }
};

// Lets a drone do what a block says.
struct Flight {
    ScratchDanceInfo& drone;

    void operator()(const std::monostate&) {}
    void operator()(const Repeat&) {}
    void operator()(const Coordinate& place) {
        if (place.isKnown) drone.SetInitialPosition(place.x, place.y);
    }
    void operator()(const TakeOff&) { drone.TakeOff(); }
    void operator()(const Landing&) { drone.Landing(); }
    void operator()(const Move& move) { drone.Move(move.direction, move.distance, move.speed); }
    void operator()(const Yaw& yaw) { drone.Rotate(yaw.degrees, yaw.turn); }
    void operator()(const Rotate& rotate) { drone.Rotate(360.f * float(rotate.circles), rotate.turn); }
    void operator()(const Hovering& hovering) { drone.WaitSeconds(hovering.seconds); }
    void operator()(const Wait& wait) { drone.WaitSeconds(wait.seconds); }
    void operator()(const Surround& circle) {
        // A radius that couldn't be read has become 0, and its circle is left out.
        if (circle.radius > 0) drone.Surround(circle.radius, circle.turn);
    }
    void operator()(const Bounce& bounce) {
        // The same bounds as in the estimate, so that a bounce that isn't flown costs no frames
        // there. 20 cm is read as 0.2f and still passes.
        if (bounce.height >= 0.2f && bounce.height <= 2) drone.Bounce(bounce.loops, bounce.height);
    }
    void operator()(const GotoCoord& place) { drone.MoveStraight(place.x, place.y, place.z, place.speed); }
    // `GotoCoordX` is a `GotoCoord` too; without this overload it would be flown straight.
    void operator()(const GotoCoordX& place) { drone.Curve(place.x, place.y, place.z, place.speed, place.turn); }
};

struct Actor {
    QString name;
    std::optional<int> planeId;
    DanceProgram program;
};

// The name is that of the drone that the status means.
Status CheckCreateConditions(std::vector<Actor>& actors, bool singleProgram, QString& errorDrone) {
    // Ten minutes at 30 frames a second: 18000. A program of just that length still passes.
    constexpr qint64 MaxFrames = 10 * 60 * 30;
    qint64 longest = 0;
    QString longestDrone;
    BlockBudget budget;
    for (Actor& actor : actors) {
        // Set before the checks, so that an early return or a `DanceTooLong` leaves the name of
        // the drone at hand.
        errorDrone = actor.name;
        if (!actor.program.HasStart()) return Status::NeedEvent;
        ProgramOrder order;
        DanceEstimate estimate;
        actor.program.ForEachBlock(budget, [&](const DanceBlock& block) {
            order.Add(block);
            estimate.Add(block);
        });
        if (!singleProgram && order.Verdict() != Status::Normal) return order.Verdict();
        // Of programs that are equally long the first one is named.
        if (estimate.Frames() <= longest) continue;
        longest = estimate.Frames();
        longestDrone = actor.name;
    }
    errorDrone = longestDrone;
    return longest > MaxFrames ? Status::FrameOverLimit : Status::Normal;
}

ScratchDanceInfo GenerateDance(DanceProgram& program, int planeId, BlockBudget& budget) {
    ScratchDanceInfo drone(planeId);
    program.ForEachBlock(budget, [&](const DanceBlock& block) {
        std::visit(Flight{drone}, block.action);
        drone.Light(block.light);
    });
    return drone;
}

std::vector<ScratchDanceInfo> CreateDance(const Project& project, bool singleProgram, Status& status,
                                          QString& errorDrone) {
    if (!project.meta || !project.targets) throw JsonError("it is no project");
    // Another pattern is no error: the show is empty, the status stays `Normal` and nothing is
    // logged.
    if (project.meta->pattern != "ADVENTURE") return {};
    std::vector<Actor> actors;
    for (const Target& target : *project.targets)
        if (!target.isStage) actors.push_back({target.name, target.PlaneId(), DanceProgram(target.blocks)});
    status = CheckCreateConditions(actors, singleProgram, errorDrone);
    if (status != Status::Normal) return {};

    std::map<int, DanceProgram*> programs;  // by plane id, as the files of the show go
    for (Actor& actor : actors) {
        // A drone without an id has been checked but isn't flown. "UAV 3" and "UAV 03" both give
        // 3, and the second `emplace` fails. The pointers hold because `actors` doesn't grow any
        // more.
        if (actor.planeId && !programs.emplace(*actor.planeId, &actor.program).second)
            throw std::runtime_error(Format("there are two drones {0}", *actor.planeId).toStdString());
    }
    std::vector<ScratchDanceInfo> drones;
    // The check has used up part of its own budget. This pass goes through the same blocks, less
    // those of drones without an id, so a new budget is enough for it.
    BlockBudget budget;
    for (const auto& [planeId, program] : programs) drones.push_back(GenerateDance(*program, planeId, budget));
    return drones;
}

}  // namespace

std::vector<ScratchDanceInfo> CreateDanceByJson(const QString& json, bool singleProgram, Status& scratchResultStatus,
                                                QString* errorDrone) {
    scratchResultStatus = Status::Normal;
    QString unheard;
    try {
        return CreateDance(FromJson<Project>(OrderedJson::parse(json.toStdString())), singleProgram,
                           scratchResultStatus, errorDrone ? *errorDrone : unheard);
    } catch (const DanceTooLong&) {
        scratchResultStatus = Status::FrameOverLimit;
    } catch (const std::exception& error) {
        // After a broken block the status is still `Normal`, since `CheckCreateConditions` throws
        // before its result is assigned.
        Log::Error(Format("The team program makes no show: {0}", error.what()));
    }
    return {};
}
