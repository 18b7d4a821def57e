#include "programming/single/real/FlightCommand.h"

#include "engine/data/TextFormat.h"
#include "programming/protocol/ValueParsers.h"

#include <gtest/gtest.h>

static std::string Described(const mavlink_formation_cmd_t& c) {
    return Format("{0}: {1} {2} at {3},{4},{5} turn {6} light {7:X8}", c.cmd, c.param1, c.param2, c.x, c.y, c.z, c.yaw,
                  c.param4)
        .toStdString();
}

TEST(FlightCommandTest, TellsTheDroneWhatABlockSays) {
    const struct {
        const char* block;
        const char* command;
    } cases[] = {
        {R"({"FuncType":1010001,"Height":150})", "23: 100 0 at 0,0,0 turn 0 light 00000000"},
        {R"({"FuncType":1010017})", "23: 100 2 at 0,0,0 turn 0 light 00000000"},
        {R"({"FuncType":1010002,"Speed":1})", "2: 0 0 at 0,0,0 turn 0 light 00000000"},
        {R"({"FuncType":1010003,"Duration":2.5})", "46: 2 5 at 0,0,0 turn 0 light 00000000"},
        {R"({"FuncType":1010004,"Radius":80,"ClockWise":true})", "34: -80 0 at 0,0,0 turn 0 light 00000000"},
        {R"({"FuncType":1010005,"Loops":2})", "36: 2 0 at 0,0,0 turn 0 light 00000000"},
        {R"({"FuncType":1010006,"Direction":"Back","Distance":-120,"Speed":1,"SpeedPercent":60})",
         "30: 60 0 at -120,0,0 turn 0 light 00000000"},
        {R"({"FuncType":1010006,"Direction":"Left","Distance":70,"Speed":1,"SpeedPercent":60})",
         "31: 60 0 at 0,70,0 turn 0 light 00000000"},
        {R"({"FuncType":1010006,"Direction":"Down","Distance":70,"Speed":1,"SpeedPercent":60})",
         "29: 60 0 at 0,0,-70 turn 0 light 00000000"},
        {R"({"FuncType":1010007,"Speed":30,"Angle":90,"ClockWise":true})", "32: 30 0 at 0,0,0 turn -90 light 00000000"},
        {R"({"FuncType":1010008,"Direction":"Right"})", "37: 3 0 at 0,0,0 turn 0 light 00000000"},
        {R"({"FuncType":1010009,"Loops":3,"Height":40})", "33: 3 0 at 0,0,40 turn 0 light 00000000"},
        {R"({"FuncType":1010010,"Position":"10,-20,30","Speed":1,"SpeedPercent":50})",
         "35: 50 0 at 10,-20,30 turn 0 light 00000000"},
        {R"({"FuncType":1010011,"Position":"10,20,30","Speed":1,"SpeedPercent":50,"ClockWise":true})",
         "38: -50 1 at 10,20,30 turn 0 light 00000000"},
        {R"({"FuncType":1010012,"LightColor":"255,0,0","LightEffectMode":"Flicker","Duration":3})",
         "26: 3 0 at 0,0,0 turn 0 light 200000FF"},
        {R"({"FuncType":1010014,"Direction":"Left|Up","Distance":50})", "42: 1284 0 at 0,0,50 turn 0 light 00000000"},
    };
    for (const auto& [block, command] : cases) {
        const auto built = FlightCommand(FromJson<FunctionData>(OrderedJson::parse(block)), 7);
        ASSERT_TRUE(built) << block;
        EXPECT_EQ(Described(*built), command) << block;
        EXPECT_EQ(built->param3, 2);
        EXPECT_EQ(built->start_id, 7);
        EXPECT_EQ(built->end_id, 7);
    }
    for (const char* position : {"10,20", "1.5,0,0", "0,0,99999", ""}) {
        const FunctionData block{.FuncType = int(BasicFunctionName::MoveToPoint), .Position = position};
        EXPECT_THROW(FlightCommand(block, 7), ValueError) << position;
    }
}
