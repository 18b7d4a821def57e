/*
 * Turns block programs into the text of a team project and checks what CreateDanceByJson makes of
 * it. Flight puts a coordinate, a take-off and a landing around the actions under test, and Create
 * gathers drones, status and the refused drone's name into one Result. Three kinds of trouble are
 * told apart: a refused program gives a status and no drones, a bad value costs only its own
 * block, and a text that can't be used gives no drones although its status is Normal.
 */
#include "formation/generator/CreateDance.h"

#include "engine/data/Log.h"
#include "formation/TeamProject.h"

#include <gtest/gtest.h>

using Status = ScratchResultStatus;
using Program = std::vector<ProgramBlock>;

// Centimetres in the blocks, metres in the drones: this is x 1 and y -0.5.
static const ProgramBlock Coordinate = {"coordinate", {{"X", "100"}, {"Y", "-50"}}};
static const ProgramBlock TakeOff = {"takeOff"};
static const ProgramBlock Landing = {"landing"};

static ProgramBlock Move(const std::string& step = "100", const std::string& speed = "100",
                         const std::string& direction = "Up") {
    return {"move", {{"STEP", step}, {"SPEED", speed}}, {{"DIRECTION", direction}}};
}
static ProgramBlock Hover(const std::string& seconds) { return {"hovering", {{"DURATION", seconds}}}; }
static ProgramBlock Wait(const std::string& seconds) { return {"control_wait", {{"DURATION", seconds}}}; }
static ProgramBlock Repeat(const std::string& times, const Program& inside) {
    return {"control_repeat", {{"TIMES", times}}, {}, {}, inside};
}
// Without actions a flight has 225 frames, 180 to take off and 45 to land; the counts below start
// from there.
static Program Flight(const Program& actions) {
    Program program = {Coordinate, TakeOff};
    program.insert(program.end(), actions.begin(), actions.end());
    program.push_back(Landing);
    return program;
}

struct Result {
    std::vector<ScratchDanceInfo> drones;
    Status status;
    QString errorDrone;
    size_t Frames() const { return drones.empty() ? 0 : drones[0].Frames().size(); }
};
static Result Create(const QString& json, bool singleProgram = false) {
    Result result;
    result.drones = CreateDanceByJson(json, singleProgram, result.status, &result.errorDrone);
    return result;
}
static Result Create(const Program& program) { return Create(TeamProject().Add("UAV 1", program).Text()); }

TEST(CreateDance, ChecksTheOrderOfAProgram) {
    // Blocks in the wrong order are told before missing ones: take-off, coordinate, landing counts
    // as misplaced. Of what is missing, the coordinate comes first, then the take-off, then the
    // landing, so the empty program is short of a coordinate.
    const std::pair<Program, Status> cases[] = {
        {{Coordinate, TakeOff, Move(), Landing}, Status::Normal},
        {{Coordinate, Coordinate, TakeOff, Landing}, Status::Normal},
        {{Coordinate, Wait("1"), TakeOff, Landing, Wait("1")}, Status::Normal},
        {{Coordinate, TakeOff, Coordinate, Landing}, Status::TakeOffCoordinateMustBeforeTakeOff},
        {{TakeOff, Coordinate, Landing}, Status::TakeOffCoordinateMustBeforeTakeOff},
        {{Coordinate, Move(), TakeOff, Landing}, Status::TakeOffMustAfterTakeOffCoordinate},
        {{Coordinate, TakeOff, Landing, Move()}, Status::LandMustAtEnd},
        {{Coordinate, TakeOff, Landing, Landing}, Status::LandMustAtEnd},
        {{TakeOff, Landing}, Status::NeedTakeOffCoordinate},
        {{Coordinate, Landing}, Status::NeedTakeOff},
        {{Coordinate, TakeOff}, Status::NeedLand},
        {{}, Status::NeedTakeOffCoordinate},
    };
    for (const auto& [program, status] : cases) {
        const Result result = Create(program);
        EXPECT_EQ(result.status, status) << program.size();
        EXPECT_EQ(result.drones.size(), status == Status::Normal ? 1 : 0);
    }
    // As a single program the same blocks pass without a landing.
    EXPECT_GT(Create(TeamProject().Add("UAV 1", {Coordinate, TakeOff}).Text(), true).Frames(), 0);
}

TEST(CreateDance, TheFirstDroneThatFailsDecides) {
    TeamProject project;
    project.Add("UAV 1", Flight({})).Add("UAV 2", {TakeOff}).Add("UAV 3", {});
    // UAV 1 stands at index 1, so index 3 is UAV 3. After each erase(2) below, the next drone
    // moves up to index 2.
    project.Json()["targets"][3]["blocks"] = nullptr;
    const auto refusal = [&] {
        const Result result = Create(project.Text());
        return std::pair(result.status, result.errorDrone);
    };
    EXPECT_EQ(refusal(), std::pair(Status::NeedTakeOffCoordinate, QString("UAV 2")));
    project.Json()["targets"].erase(2);
    EXPECT_EQ(refusal(), std::pair(Status::NeedEvent, QString("UAV 3")));
    project.Json()["targets"].erase(2);
    // 600 seconds of hovering are 18000 frames, the whole of the limit, and the 225 for take-off
    // and landing go beyond it.
    project.Add("UAV 4", Flight({Hover("600")})).Add("UAV 5", Flight({Hover("1")}));
    EXPECT_EQ(refusal(), std::pair(Status::FrameOverLimit, QString("UAV 4")));
}

TEST(CreateDance, AShowLastsTenMinutesAtMost) {
    // 592.5 * 30 = 17775 frames, and with the 225 that makes exactly 18000. Turning by one degree
    // adds one frame and is refused.
    const ProgramBlock most = Hover("592.5");  // beside 180 frames to take off and 45 to land
    EXPECT_EQ(Create(Flight({most})).status, Status::Normal);
    EXPECT_EQ(Create(Flight({most, {"yaw", {{"DEGREE", "1"}}}})).status, Status::FrameOverLimit);
    // 200 rounds would be 30000 frames; the cut to 100 leaves 15000 + 225, which is below the
    // limit.
    EXPECT_EQ(Create(Flight({Repeat("200", {Hover("5")})})).Frames(), 225 + 100 * 150) << "100 rounds at most";
}

TEST(CreateDance, WhatHasNoEndIsTooLong) {
    // Hovering for 0 seconds adds no frames, so even 100 to the power of 20 rounds would never
    // reach the frame limit. Counting frames alone wouldn't end this program.
    Program nested = {Hover("0")};
    for (int depth = 0; depth < 20; ++depth) nested = {Repeat("100", nested)};
    for (const Program& actions : {nested, Program{Move("1e30", "100", "Left")}, Program{Move("2000", "1", "Left")}})
        EXPECT_EQ(Create(Flight(actions)).status, Status::FrameOverLimit) << actions[0].opcode;

    // Ties the repeat block to itself, once as its own successor and once as its own content.
    // Following either link without a limit would go on for ever.
    for (const char* way : {"next", "SUBSTACK"}) {
        TeamProject project;
        project.Add("UAV 1", Flight({Repeat("2", {Hover("0")})}));
        for (auto& [id, block] : project.Json()["targets"][1]["blocks"].items()) {
            if (block["opcode"] != "control_repeat") continue;
            if (way == std::string("next")) {
                block["next"] = id;
            } else {
                block["inputs"]["SUBSTACK"][1] = id;
            }
        }
        EXPECT_EQ(Create(project.Text()).status, Status::FrameOverLimit) << way;
    }
}

TEST(CreateDance, DronesComeByTheirNumbers) {
    TeamProject project;
    // UAVx and Cloud carry no number and are passed over. Sorted as text, UAV 10 would come before
    // UAV 2.
    for (const char* name : {"UAV 2", "UAV 10", "UAVx", "UAV 1", "Cloud"}) project.Add(name, Flight({}));
    const Result result = Create(project.Text());
    ASSERT_EQ(result.drones.size(), 3);
    for (const size_t i : {0, 1, 2}) EXPECT_EQ(result.drones[i].DanceStepID, (std::array{1, 2, 10}[i]));

    const LogCapture log;
    // A number used twice costs the whole show, yet the status stays Normal: the reason is in the
    // log.
    const Result twice = Create(project.Add("UAV 2", Flight({})).Text());
    EXPECT_TRUE(twice.drones.empty());
    EXPECT_EQ(twice.status, Status::Normal);
    EXPECT_TRUE(log.Contains(LogLevel::Error, "there are two drones 2"));
}

TEST(CreateDance, DronesDoWhatTheirBlocksSay) {
    // Frames 0 to 179 are the take-off and 180 to 269 the turn, one for each degree. The light
    // belongs to the turn alone, so frame 270 is dark again. After the turn to the right, forward
    // means along x: 1 + 0.5 = 1.5 m at frame 389.
    const Result result = Create(Flight({
        {"yaw", {{"DEGREE", "90"}}, {{"DIRECTION", "clockwise"}}, "LightOn #0a0b0c"},
        {"move", {{"STEP", "50"}, {"SPEED", "50"}}, {{"DIRECTION", "Forward"}}},
        {"gotoCoord", {{"X", "200"}, {"Y", "100"}, {"Z", "150"}, {"SPEED", "100"}}},
        {"bounce", {{"LOOPS", "1"}, {"HEIGHT", "20"}}},
        Repeat("2", {{"rotate", {{"CIRCLE", "1"}}, {{"DIRECTION", "anticlockwise"}}}}),
    }));
    ASSERT_EQ(result.status, Status::Normal);
    const auto& frames = result.drones[0].Frames();
    EXPECT_EQ(result.drones[0].InitialInX, 1);
    EXPECT_EQ(result.drones[0].InitialInY, -0.5);
    EXPECT_EQ(frames[179].r, 0);
    EXPECT_EQ(std::tuple(frames[269].r, frames[269].g, frames[269].b), std::tuple(10, 11, 12));
    EXPECT_EQ(frames[270].r, 0);
    EXPECT_NEAR(frames[180 + 90 + 120 - 1].x, 1.5, 0.01) << "half as fast, to the right";
    // gotoCoord leads to 2, 1, and the blocks after it come back to the same place.
    EXPECT_NEAR(frames.back().x, 2, 0.02);
    EXPECT_NEAR(frames.back().y, 1, 0.02);
    EXPECT_EQ(frames.back().z, 0);
}

TEST(CreateDance, WhatIsNoNumberCostsOnlyItsBlock) {
    struct Case {
        ProgramBlock block;
        size_t frames;
    };
    // The number is what the block adds to the 225. A climb of 1 m gives 120 and the landing from
    // 2 m another 45, hence 165. So a speed that can't be used gives way to 1 m/s, and an unknown
    // direction to up.
    const Case cases[] = {
        {Move("far"), 0},
        {Move("100", "fast"), 165},  // it has to land from there
        {Move("100", "0"), 165},
        {Move("100", "100", "Sideways"), 165},  // up
        {Move("100", "100", "3"), 120},         // to the right
        {Move("100", "100", "6"), 0},
        {{"gotoCoord", {{"X", "1.5"}, {"Y", "0"}, {"Z", "0"}, {"SPEED", "100"}}}, 0},
        {{"bounce", {{"LOOPS", "many"}, {"HEIGHT", "30"}}}, 0},
        {{"bounce", {{"LOOPS", "1"}, {"HEIGHT", "19"}}}, 0},
        {Repeat("often", {Hover("1")}), 0},
        {Hover("nan"), 0},
        {{"danceFreely"}, 0},
    };
    for (const auto& [block, frames] : cases) EXPECT_EQ(Create(Flight({block})).Frames(), 225 + frames) << block.opcode;

    ProgramBlock unlit = Hover("1");
    for (const char* light : {"Disco #ff0000", "LightOn #nocolour"}) {
        unlit.light = light;
        // The hover fills frames 180 to 209, so frame 200 would show its light.
        EXPECT_EQ(Create(Flight({unlit})).drones.at(0).Frames()[200].r, 0) << light;
    }
}

TEST(CreateDance, WhatIsNoTeamProgramMakesNoShow) {
    TeamProject damaged;
    // A missing field spoils the whole program, unlike a field with a bad value.
    damaged.Add("UAV 1", Flight({{"yaw"}}));  // without its number
    for (const QString& json : {QString("{"), QString("[]"), QString("{}"), QString(R"({"meta":{},"targets":[]})"),
                                TeamProject("SINGLE").Add("UAV 1", Flight({})).Text(), damaged.Text()}) {
        const Result result = Create(json);
        EXPECT_TRUE(result.drones.empty()) << json.toStdString();
        EXPECT_EQ(result.status, Status::Normal);
    }
}
