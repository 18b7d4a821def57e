/*
 * Tests how tracks are read from JSON and whether the shipped ones can be played. Small texts
 * written here cover joined obstacles and damaged input. The shipped tracks are then measured
 * against the rows and stars of their level, and DodgePilot looks for a way through them.
 */
#include "ar/dodge/DodgeLevel.h"
#include "ar/dodge/DodgePilot.h"
#include "ar/dodge/track/DodgeTrack.h"
#include "engine/data/Log.h"

#include <gtest/gtest.h>

using Cell = DodgeTrack::Cell;

TEST(DodgeTrack, JoinsRowsOfAnObstacleUnlessTheyGoOnToTheEnd) {
    const auto track = DodgeTrack::ReadListJson(
        R"({"TrackID_1": [2001, 2001, 2001, 0, 2002, 1001, 2005, 0], "TrackID_2": [0, 2003, 2003, 1004],
            "TrackID_3": [], "TrackID_4": [0, 0, 0, 0, 0, 0, 2001, 2001], "TrackID_5": [1, 2, 3, 4, 5, 6, 7, 8, 9, 1001]})");
    ASSERT_TRUE(track);
    // Eight rows although TrackID_5 has ten entries, so the longest list does not set the number.
    EXPECT_EQ(track->Rows(), 8);
    // Three equal cells from row 0 make one box of length 3, which is reported at its first row.
    EXPECT_EQ(track->LengthFrom(0, 0, Cell::Box), 3);
    EXPECT_EQ(track->LengthFrom(0, 1, Cell::Box), 0);  // within it
    EXPECT_EQ(track->LengthFrom(0, 4, Cell::Arch), 1);
    EXPECT_EQ(track->LengthFrom(0, 6, Cell::Tunnel), 1);
    EXPECT_EQ(track->LengthFrom(1, 1, Cell::Hexagon), 2);
    EXPECT_EQ(track->LengthFrom(3, 6, Cell::Box), 0);  // nothing follows it
    EXPECT_EQ(track->At(1, 7), 0);                     // the lane is shorter
    EXPECT_EQ(track->At(1, 3), 1004);
}

TEST(DodgeTrack, IsNoneWhenItsFileIsDamaged) {
    const LogCapture log;
    for (const char* text : {"", "{", "[]", "{}", R"({"TrackID_1": ["star"]})", R"({"TrackID_1": 7})",
                             R"({"TrackID_1": [99999999999999999999]})"}) {
        EXPECT_FALSE(DodgeTrack::ReadListJson(text)) << text;
    }
    EXPECT_TRUE(log.Contains(LogLevel::Error, "track"));
}

class ShippedTracks : public testing::TestWithParam<int> {};
INSTANTIATE_TEST_SUITE_P(, ShippedTracks, testing::Values(1, 2, 3));

TEST_P(ShippedTracks, LastAWholeRunAndLeaveAWayThroughEachRow) {
    const auto track = DodgeTrack::Load(GetParam());
    ASSERT_TRUE(track);
    // Level 1 has 168 rows. At its intervals of 1.075, 0.717 and 0.5375 seconds, 120 seconds use
    // up about 167.
    EXPECT_EQ(track->Rows(), 112 + 56 * GetParam());
    int stars = 0;
    for (int lane = 0; lane < DodgeTrack::Lanes; ++lane) {
        EXPECT_EQ(track->At(lane, track->Rows() - 1), 0) << lane;  // or its last obstacle never comes
        for (int row = 0; row < track->Rows(); ++row) stars += track->At(lane, row) == DodgeTrack::Star;
    }
    const DodgeLevel& level = *DodgeLevel::Find(GetParam());
    EXPECT_GT(stars, level.targets[2]);

    const DodgePilot pilot(*track, level);
    // The pilot's list ends early where it finds no way, so a full list means that the last row
    // can be reached.
    EXPECT_EQ(int(pilot.Lanes().size()), track->Rows());
    EXPECT_GT(pilot.Stars(), level.targets[2]);  // and it may be the way of a master
}
