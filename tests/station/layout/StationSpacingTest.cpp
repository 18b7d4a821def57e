#include "cloud/data/DanceFolderReader.h"
#include "station/layout/StationSpacing.h"

#include <gtest/gtest.h>
#include <cmath>

static DanceStepFlightRange Show(float length, float width) { return {.maxLength = length, .maxWidth = width}; }

// Stations 0 to 3 in a rectangle, with more on the middles of its sides.
static std::vector<QVector3D> Stations(float x, float y) {
    return {{0, 0, 1.5f}, {0, y, 1.2f}, {x, y, 1.5f}, {x, 0, 0.4f}, {}, {}, {}, {}};
}

static void ExpectMode(const DeviceStationRange::Mode& mode, bool canUse, float lowest, float highest) {
    EXPECT_EQ(mode.IfCanUse, canUse);
    EXPECT_FLOAT_EQ(mode.MinAnchorHeight, lowest);
    EXPECT_FLOAT_EQ(mode.MaxAnchorHeight, highest);
}

TEST(DanceModeRangeTest, RoundsHalvesToTheEvenDecimal) {
    EXPECT_FLOAT_EQ(DanceModeRangeUtils::Round(0.125f), 0.12f);
    EXPECT_FLOAT_EQ(DanceModeRangeUtils::Round(0.375f), 0.38f);
    EXPECT_FLOAT_EQ(DanceModeRangeUtils::Round(-0.125f), -0.12f);
}

TEST(DanceModeRangeTest, ASmallShowNeedsFourStations) {
    const DeviceStationRange range = DanceModeRangeUtils::GetInfo(3, 4, 1, 2, 0.5f, 0.5f);
    EXPECT_FLOAT_EQ(range.AnchorXLen, 3.5f);
    EXPECT_FLOAT_EQ(range.AnchorYLen, 4.5f);
    EXPECT_FLOAT_EQ(range.MinAnchorHeight, 0.3f);
    EXPECT_FLOAT_EQ(range.shortAnchorLen, 3.5f);
    EXPECT_FLOAT_EQ(range.LongAnchorLen, 4.5f);
    EXPECT_FLOAT_EQ(range.In4Anchor.LongAnchorGap, 4.5f);
    EXPECT_FLOAT_EQ(range.In6Anchor.LongAnchorGap, 4.5f);
    EXPECT_FLOAT_EQ(range.In8Anchor.LongAnchorGap, 2.25f);
    ExpectMode(range.In4Anchor.UWB, true, 0.3f, 0.65f);
    ExpectMode(range.In4Anchor.TOFAndUWB, true, 0.3f, 0.9f);
    ExpectMode(range.In4Anchor.TOF, false, 0, 0);
    EXPECT_FALSE(range.In6Anchor.IfCanUse());
    EXPECT_FALSE(range.In8Anchor.IfCanUse());
}

TEST(DanceModeRangeTest, AWideShowNeedsStationsInBetween) {
    const DeviceStationRange range = DanceModeRangeUtils::GetInfo(12, 8, 1, 3, 0.5f, 0.5f);
    EXPECT_FLOAT_EQ(range.MinAnchorHeight, 0.5f);
    EXPECT_FALSE(range.In4Anchor.IfCanUse());
    EXPECT_FALSE(range.In6Anchor.UWB.IfCanUse);
    EXPECT_TRUE(range.In6Anchor.TOFAndUWB.IfCanUse);
    ExpectMode(range.In8Anchor.UWB, true, 0.5f, 0.9f);
    ExpectMode(range.In8Anchor.TOFAndUWB, true, 0.5f, 0.9f);
}

TEST(DanceModeRangeTest, AHighShowNeedsStationsFurtherApart) {
    const DeviceStationRange range = DanceModeRangeUtils::GetInfo(1, 20, 5, 5, 0.5f, 0.5f);
    EXPECT_FLOAT_EQ(range.AnchorXLen, 3.75f);  // from (5 - 0.5) / 1.2
    EXPECT_FLOAT_EQ(range.AnchorYLen, 20.5f);
}

// For a show that is 3 m wide and 4 m long.
TEST(StationSpacingTest, GradesHowFarTheStationsAreOff) {
    constexpr struct {
        float x, y;
        bool isOk;
        int grade;
        float deviation;
    } cases[] = {
        {3.5f, 4.5f, true, 1, 0},     {3.2f, 4.6f, true, 1, 0.3f},  {3, 4.5f, true, 2, 0.5f},
        {2.9f, 6.5f, true, 3, -2},    {2.7f, 4.5f, false, 4, 0.8f}, {4.5f, 4.5f, true, 2, -1},
        {3.5f, 3.5f, false, 4, 1.0f},
    };
    for (const auto& wanted : cases) {
        SCOPED_TRACE(testing::Message() << wanted.x << " x " << wanted.y);
        const StationCheck check = CheckStationPostion(Stations(wanted.x, wanted.y), Show(400, 300));
        EXPECT_EQ(check.isOk, wanted.isOk);
        EXPECT_EQ(check.grade, wanted.grade);
        EXPECT_NEAR(check.deviation, wanted.deviation, 0.001);
    }
}

TEST(StationSpacingTest, StationsThatWereNotMeasuredHaveNoGrade) {
    for (const auto& stations : {std::vector<QVector3D>(), std::vector<QVector3D>(3)}) {
        const StationCheck check = CheckStationPostion(stations, Show(400, 300));
        EXPECT_FALSE(check.isOk);
        EXPECT_EQ(check.grade, -1);
        EXPECT_EQ(check.deviation, 0);
    }
}

TEST(StationSpacingTest, ComparesTheRoomWithThatOfAShow) {
    const std::vector<float> four = {4, 3, 4.2f, 3}, six = {4, 1.5f, 1.5f, 4, 2, 1}, eight(8, 2);
    const struct {
        std::vector<float> distances;
        DanceStepFlightRange show;
        int result;
    } cases[] = {
        {four, Show(400, 300), 0}, {four, Show(450, 300), 1},   {four, Show(350, 300), -1}, {four, Show(400, 250), -1},
        {four, Show(350, 350), 1}, {six, Show(400, 300), 0},    {six, Show(400, 310), 1},   {eight, Show(400, 400), 0},
        {eight, Show(401, 50), 1}, {eight, Show(300, 400), -1}, {{}, Show(50, 50), 1},
    };
    for (const auto& wanted : cases) {
        SCOPED_TRACE(testing::Message() << wanted.distances.size() << " stations, " << wanted.show.maxLength << " x "
                                        << wanted.show.maxWidth);
        EXPECT_EQ(CompareStationRange(wanted.distances, wanted.show), wanted.result);
    }
}
