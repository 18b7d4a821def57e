/*
 * Turns short lists of block texts into editor projects in JSON and checks the shows that
 * createDanceByJson makes of them, or that it refuses them with an empty result and an error in
 * the log. Blocks writes the JSON of one script, Project wraps scripts as named targets, and Drone
 * and Group choose the pattern, with the script on one drone or on the stage. The later tests also
 * swap the asset folder, and write a show to disk to compare its bytes.
 */
#include "legacy_generator/DanceByJson.h"

#include "engine/data/AssetFiles.h"
#include "engine/data/Log.h"
#include "Files.h"
#include "FullDisk.h"
#include "legacy_generator/DanceFolder.h"

#include <gmock/gmock.h>
#include <algorithm>
#include <cmath>
#include <QDir>
#include <QTemporaryDir>

using namespace Modules::Communication;
using testing::ElementsAre;
using testing::UnorderedElementsAre;

namespace {

// A script of blocks like "droneNormal_move STEP=100 DIRECTION=0", as the editor stores it.
OrderedJson Blocks(const QStringList& script) {
    // Ids follow the position in the list. Project puts the event block in front as b0, so the
    // first block that a test names is b1.
    OrderedJson blocks;
    for (qsizetype i = 0; i < script.size(); ++i) {
        const QStringList words = script[i].split(' ');
        const std::string id = "b" + std::to_string(i);
        OrderedJson block = {{"opcode", words[0].toStdString()}, {"inputs", OrderedJson::object()}};
        block["next"] = i + 1 < script.size() ? OrderedJson("b" + std::to_string(i + 1)) : OrderedJson();
        for (const QString& word : words.mid(1)) {
            const std::string name = word.section('=', 0, 0).toStdString(), value = word.section('=', 1).toStdString();
            if (name == "SUBSTACK") {
                block["inputs"][name] = {2, value};
            } else if (name == "TIMES" || words[0] == "control_wait") {
                // Repeat counts and waiting times stand in the input itself, as [1, [4, "100"]],
                // without a block for the number.
                block["inputs"][name] = {1, {4, value}};
            } else if (name == "DIRECTION" || name == "SHAPE" || name == "MODEL") {
                block["fields"][name] = {value, nullptr};
            } else {
                // Other numbers become blocks of their own, which the input names by id: X=100 in
                // b1 is stored as block b1X with the text "100", and the input is [1, "b1X"].
                const std::string number = id + name;
                block["inputs"][name] = {1, number};
                blocks[number] = {{"opcode", "math_number"}, {"fields", {{"NUM", {value, nullptr}}}}};
            }
        }
        blocks[id] = block;
    }
    return blocks;
}

QString Project(const char* pattern, const std::vector<std::pair<std::string, QStringList>>& scripts) {
    OrderedJson project = {{"meta", {{"pattern", pattern}}}, {"targets", OrderedJson::array()}};
    for (const auto& [name, script] : scripts) {
        project["targets"].push_back({{"name", name},
                                      {"isStage", name == "Stage"},
                                      {"blocks", Blocks(QStringList("event_whenflagclicked") + script)}});
    }
    return QString::fromStdString(project.dump());
}

QString Drone(const QStringList& script) { return Project("ADVENTURE", {{"Stage", {}}, {"UAV 1", script}}); }
QString Group(const QStringList& script) { return Project("SWARM", {{"Stage", script}}); }

const QString Place = "droneNormal_coordinate X=100 Y=50", TakeOff = "droneNormal_takeOff",
              Land = "droneNormal_landing";
const QString GroupTakeOff = "droneDance_groupTakeOff", GroupLand = "droneDance_groupLanding",
              End = "control_wait DURATION=1";

// A refused project and a show without frames both give 0, so tests of a refusal look at the log
// as well.
int FramesOf(const QString& project) {
    const auto drones = createDanceByJson(project, false);
    return drones.empty() ? 0 : drones[0].danceLen();
}

class DanceByJsonTest : public testing::Test {
protected:
    qsizetype Errors() const { return std::ranges::count(m_Log.Lines(), LogLevel::Error, &LogLine::level); }
    LogCapture m_Log;
};

}  // namespace

TEST_F(DanceByJsonTest, ChecksTheOrderOfAScript) {
    // The last script has the right order but is too long: 601 s at 30 frames a second are 18030
    // frames, and 45 each for take-off and landing make 18120.
    const std::vector<std::pair<QStringList, const char*>> faults = {
        {{TakeOff, Land}, "Result=4"},
        {{Place, Land}, "Result=5"},
        {{Place, TakeOff}, "Result=6"},
        {{Place, Land, TakeOff}, "Result=10"},
        {{TakeOff, Place, Land}, "Result=8"},
        {{Place, TakeOff, TakeOff, Land}, "Result=9"},
        {{Place, TakeOff, "droneNormal_hovering DURATION=601", Land}, "maxDroneFrame=18120"}};
    for (const auto& [script, fault] : faults) {
        // A capture for this script alone, so that exactly one line must come from its fault.
        const LogCapture log;
        EXPECT_EQ(FramesOf(Drone(script)), 0) << fault;
        ASSERT_EQ(log.Lines().size(), 1);
        EXPECT_TRUE(log.Contains(LogLevel::Error, fault)) << log.Lines()[0].text.toStdString();
    }
    EXPECT_EQ(FramesOf(Drone({Place, Place, TakeOff, Land})), 90);
    // The drone itself must still be returned, for [0] is read without a check; it just has no
    // frames.
    EXPECT_EQ(createDanceByJson(Drone({Place, TakeOff, Land}), true)[0].danceLen(), 0) << "a skill stays up";
}

TEST_F(DanceByJsonTest, DronesComeInTheOrderOfTheirNumbers) {
    const auto at = [](int x) {
        return QStringList{"droneNormal_coordinate Y=0 X=" + QString::number(x), TakeOff, Land};
    };
    // Listed backwards, and with numbers that text order would sort as 1, 10, 2. Places stay in
    // the centimetres of the script, while frames are in metres: X=1000 is 10 in the last frame.
    const QString project = Project("ADVENTURE", {{"UAV 10", at(1000)}, {"UAV 2", at(200)}, {"UAV 1", at(100)}});
    std::vector<QVector3D> places;
    EXPECT_EQ(GetDanceCount(project, places), 3);
    EXPECT_THAT(places, ElementsAre(QVector3D(100, 0, 0), QVector3D(200, 0, 0), QVector3D(1000, 0, 0)));
    EXPECT_EQ(createDanceByJson(project, false)[2].Last().x, 10);
    // A project without drones still counts as one, and the three places left from the call above
    // must be cleared.
    EXPECT_EQ(GetDanceCount("{}", places), 1);
    EXPECT_TRUE(places.empty());
}

TEST_F(DanceByJsonTest, WhatNeverEndsIsNoShow) {
    // Place is b1 and TakeOff b2, so this third block has itself as its body, and following it
    // would nest without end.
    const QString inItself = "control_repeat TIMES=100 SUBSTACK=b3";  // it is b3
    EXPECT_EQ(FramesOf(Drone({Place, TakeOff, inItself, Land})), 0);
    EXPECT_EQ(FramesOf(Drone({Place, TakeOff, "droneNormal_gotoCoordX X=900000000 Y=0 Z=100 DIRECTION=0",
                              "droneNormal_gotoCoordX X=900000000 Y=0 Z=100 DIRECTION=0", Land})),
              0);
    // One error for each of the two scripts. Text that is no JSON adds the third and must not
    // throw.
    EXPECT_EQ(Errors(), 2);
    EXPECT_EQ(FramesOf("no project"), 0);
    EXPECT_EQ(Errors(), 3);
}

TEST_F(DanceByJsonTest, AFormationFliesWithoutAJump) {
    // A group's script therefore needs a block after the landing. End serves as that block and
    // adds no frames: take-off and landing are 50 each, which leaves 120 of the 220 below for what
    // lies between them.
    EXPECT_EQ(FramesOf(Group({GroupTakeOff, GroupLand})), 0) << "the last block is not read";
    EXPECT_EQ(FramesOf(Group({GroupTakeOff, "droneDance_groupTransform SHAPE=0", GroupLand, End})), 220);
    EXPECT_EQ(FramesOf(Group({GroupTakeOff, "droneDance_groupTransform SHAPE=4", "droneDance_groupTransform SHAPE=3",
                              GroupLand, End})),
              50 + 80 + 80 + 50);

    QStringList script = {GroupTakeOff, "droneDance_wave", "droneDance_groupMove STEP=50 DIRECTION=0",
                          "droneDance_groupMove STEP=3500 DIRECTION=2"};  // up, and ahead to the border
    // The shapes go there and back, so that neighbours are flown both ways, such as 1 to 2 and
    // later 2 to 1. The moves before them have brought the group to the border, where the changes
    // must still keep their distances.
    for (const char* shape : {"0", "1", "2", "4", "2", "1", "0", "3"}) {
        script += QString("droneDance_groupTransform SHAPE=") + shape;
        script += "droneDance_setFlyDrection MODEL=0";
    }
    const auto drones = createDanceByJson(Group(script + QStringList{GroupLand, End}), false);
    ASSERT_EQ(drones.size(), 8);
    for (size_t i = 1; i < drones[0].Frames().size(); ++i) {
        for (size_t k = 0; k < drones.size(); ++k) {
            const Frame &a = drones[k].Frames()[i - 1], &b = drones[k].Frames()[i];
            // 0.05 m in a frame is 1.5 m/s at 30 frames a second. The loop begins at 1 because a
            // step needs the frame before it.
            ASSERT_LT(std::hypot(a.x - b.x, a.y - b.y, a.z - b.z), 0.05) << "drone " << k << " in frame " << i;
            // Only drones with a lower index, so that a pair is measured once and no drone against
            // itself.
            for (size_t other = 0; other < k; ++other) {
                const Frame& c = drones[other].Frames()[i];
                ASSERT_GT(std::hypot(b.x - c.x, b.y - c.y, b.z - c.z), 0.6) << "in frame " << i;
            }
        }
    }
    EXPECT_EQ(drones[7].Last().z, 0);
}

TEST_F(DanceByJsonTest, ADamagedFlightIsNoShow) {
    const QTemporaryDir assets;
    WriteFile(assets.filePath("mat/landing.mat"), "nothing");
    const QString usual = AssetFiles::Folder();
    AssetFiles::SetFolder(assets.path());
    EXPECT_EQ(FramesOf(Group({GroupTakeOff, GroupLand, End})), 0);
    // The folder is shared by the whole process, and the temporary one goes with this test. The
    // check above is an EXPECT, since a failed ASSERT would return before this line and leave
    // later tests without their assets.
    AssetFiles::SetFolder(usual);
    EXPECT_EQ(Errors(), 1);
}

TEST_F(DanceByJsonTest, WritesAFolderOrLeavesTheFormerOne) {
    const QTemporaryDir data;
    const QString path = data.path() + '/';
    const auto read = [&](const QString& name) { return ReadFile(path + "detail/1/" + name); };
    const auto show = createDanceByJson(Group({GroupTakeOff, GroupLand, End}), false);
    // Written before the dance files, and it must still be there after createDanceFile has
    // replaced what lies around it.
    ASSERT_TRUE(CreateGetBoundarysFile(show, path));
    const auto head = createDanceFile(show, path);
    ASSERT_TRUE(head);
    EXPECT_EQ(head->danLen, 100);
    // Kept to compare with after the failed writes below. The 100 frames at 30 a second give the
    // 3.3333333 in the header.
    const QByteArray header = read("dancestep_header.dac"), last = read("Dancesteps/dancestep7.dac");
    EXPECT_TRUE(header.startsWith("V2.0.0\n3.3333333 30.0 8 8\n0 3 0 1 1 1\n")) << header.toStdString();
    EXPECT_EQ(header.count('\n'), 11);
    EXPECT_EQ(last.size(), 44 + 100 * 12);
    EXPECT_EQ(last.left(20).toHex(), "02000007555555400000f0410800000000000041");
    // Frame 49 is the last of the take-off. After the 44 bytes of the head a frame takes 12,
    // beginning with three little-endian 16-bit numbers in centimetres: 2c01 is 0x012c, which is
    // 300.
    EXPECT_EQ(last.mid(44 + 49 * 12, 12).toHex(), "2c0164006400000000000000") << "3 m, 1 m, 1 m high";
    EXPECT_EQ(read("boundarys.txt"), "0,3,0,1,0,1");

    DanceGeneratedUtils far;
    // One more than a signed 16-bit number holds; stored in two bytes it would be read as -32768.
    far.setInitPosition(32768, 0, 0);
    far.take_off();
    EXPECT_FALSE(createDanceFile({far}, path)) << "its place would wrap around";
    EXPECT_FALSE(createDanceFile({}, path));
    {
        const FullDisk full(1000);
        EXPECT_FALSE(createDanceFile(show, path));
    }
    // One error each for the far drone, the empty show and the full disk. None of them may have
    // touched the former files or left a temporary one behind, not even a hidden one.
    EXPECT_EQ(Errors(), 3);
    EXPECT_EQ(read("dancestep_header.dac"), header);
    EXPECT_EQ(read("Dancesteps/dancestep7.dac"), last);
    EXPECT_THAT(QDir(path + "detail/1").entryList(QDir::AllEntries | QDir::NoDotAndDotDot | QDir::Hidden),
                UnorderedElementsAre("Dancesteps", "boundarys.txt", "dancestep_header.dac"));
    // A show of one drone after one of eight: the files of the other seven must go, or they would
    // be taken for a part of it.
    EXPECT_TRUE(createDanceFile({show[0]}, path));
    EXPECT_TRUE(read("Dancesteps/dancestep7.dac").isEmpty()) << "nothing of the former show is left";
}
