/*
 * Flies a group through a change, a rotation and a turn, writes the show and loads it with the
 * reader of formation shows, to compare places, control values and one light value frame by frame.
 */
#include "cloud/data/DanceFolderReader.h"
#include "legacy_generator/OneFolder.h"

#include <gtest/gtest.h>
#include <QTemporaryDir>

using namespace Modules::Communication;

TEST(ShowReadBackTest, TheReaderOfFormationShowsFindsEachFrame) {
    GroupDance group;
    group.all_takeoff();
    group.Change(ROW, SHURIKEN);
    group.Rotate(SHURIKEN, true);
    group.all_turnleft();
    group.Light({10, 20, 30, "2"});
    const auto& drones = group.Drones();
    const QTemporaryDir data;
    const auto show =
        DanceFolderReader::LoadDanceStepFile(WriteInOneFolder(group, data.path()), StoreMode::Program, {});
    ASSERT_TRUE(show);
    ASSERT_EQ(show->DroneCount(), 8);
    // The reader may return more frames than were flown; only the flown ones are compared.
    ASSERT_GE(show->FrameCount(), drones[0].danceLen());
    for (int k = 0; k < 8; ++k) {
        for (int i = 0; i < drones[0].danceLen(); ++i) {
            const Frame& frame = drones[size_t(k)].Frames()[size_t(i)];
            // Files hold whole centimetres, so a place may be off by one, and slightly more for
            // rounding.
            ASSERT_NEAR(show->x[k][i], frame.x, 0.0101) << "drone " << k << " in frame " << i;
            ASSERT_NEAR(show->y[k][i], frame.y, 0.0101);
            ASSERT_NEAR(show->z[k][i], frame.z, 0.0101);
            ASSERT_EQ(show->ctr[k][i], frame.ctr);
            ASSERT_EQ(show->b[k][i], 30);
        }
    }
}
