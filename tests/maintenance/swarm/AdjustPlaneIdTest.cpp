#include "maintenance/swarm/AdjustTest.h"
#include "maintenance/swarm/NumberDeal.h"

#include <gmock/gmock.h>

using testing::Each;
using testing::ElementsAre;
using testing::UnorderedElementsAre;
using enum DroneCommand;

namespace {

class AdjustPlaneIdTest : public AdjustTest {
protected:
    AdjustPlaneIdTest() {
        Click("m_AdjustPlaneIdButton");
        Pass(0.1);
    }
    void DealNumbers() {
        Click("m_RandomIdButton");
        Answer(true);
        m_Application.Frame();
        EXPECT_TRUE(Shows("m_UpdatePlaneIDPanel"));
    }
    std::vector<int> Numbers() const {
        std::vector<int> numbers;
        for (const SimulatedDrone& drone : m_Drones) numbers.push_back(drone.State().id);
        return numbers;
    }
    // The numbers on the tiles that are marked so.
    std::vector<int> Tiles(const char* mark) const {
        std::vector<int> numbers;
        for (const Widget* tile : Find<RowList>("m_QRItemsParent")->Rows()) {
            if (tile->property(mark).toBool()) numbers.push_back(tile->Find<Label>("m_PlaneIdText")->Text().toInt());
        }
        return numbers;
    }
};

TEST_F(AdjustPlaneIdTest, DealsEveryNumberOnce) {
    for (SimulatedDrone& drone : m_Drones) drone.State().id += 20;
    Pass(1.5);
    DealNumbers();
    ASSERT_TRUE(PassUntil([&] { return Find("m_UpdatePlaneIDPanel")->property("success").toBool(); }));
    EXPECT_THAT(Numbers(), UnorderedElementsAre(0, 1, 2));
    SavePicture("numbers-dealt");
    Click("m_ConfirmButton");
    ASSERT_TRUE(PassUntil([&] { return Tiles("succeeded") == std::vector{0, 1, 2}; }));
    EXPECT_FALSE(Shows("m_UpdatePlaneIDPanel"));
    Pass(5);
    EXPECT_THAT(Tiles("succeeded"), testing::IsEmpty());
}

TEST_F(AdjustPlaneIdTest, WhoRefusesOrKeepsSilentIsMarked) {
    m_Drones[0].Refuse(ChangeId);
    m_Drones[1].State().id = 30;
    m_Drones[1].Ignore(ChangeId);
    Pass(1.5);
    DealNumbers();
    ASSERT_TRUE(PassUntil([&] { return !Shows("m_UpdatePlaneIDPanel"); }));
    Pass(1);
    EXPECT_THAT(Tiles("failed"), ElementsAre(0, 30));
    EXPECT_EQ(Tiles("succeeded"), std::vector{int(m_Drones[2].State().id)});
    SavePicture("numbers-failed");
    Pass(5);
    EXPECT_THAT(Tiles("failed"), testing::IsEmpty());
}

TEST_F(AdjustPlaneIdTest, ACancelledDealStops) {
    m_Drones[0].Ignore(ChangeId);
    DealNumbers();
    Click("m_CancelButton");
    EXPECT_FALSE(Shows("m_UpdatePlaneIDPanel"));
    Pass(4);
    EXPECT_THAT(Tiles("failed"), testing::IsEmpty());
}

TEST_F(AdjustPlaneIdTest, AnAnswerConfirmsTheNumberThatItNames) {
    NumberDeal deal;
    for (SimulatedDrone& drone : m_Drones) drone.Ignore(ChangeId);
    bool hasEnded = false;
    const auto run = [](NumberDeal& deal, NumberDeal::LinkedPlanes planes, bool& hasEnded) -> Routine {
        std::vector<int16_t> newIds{12, 11, 10};
        co_await deal.Run(planes, newIds);
        hasEnded = true;
    };
    RunFree(run(deal, m_Form->SortedLinkedPlanes(), hasEnded));
    ASSERT_TRUE(PassUntil([&] { return TimesHeard(ChangeId) == std::vector{1, 1, 1}; }));
    EXPECT_EQ(m_Drones[0].Heard(ChangeId)->param1, 12);
    m_Drones[1].State().id = 12;
    m_Drones[1].Acknowledge(Land);
    const QString first = m_Form->SortedLinkedPlanes()[0]->SN();
    ASSERT_TRUE(PassUntil([&] { return deal.CurrentResults()[first]; }));
    EXPECT_FALSE(hasEnded);
    EXPECT_TRUE(PassUntil([&] { return hasEnded; })) << "nobody waits for ever";
    EXPECT_EQ(std::ranges::count(deal.CurrentResults(), true, [](const auto& entry) { return entry.second; }), 1);
}

}  // namespace
