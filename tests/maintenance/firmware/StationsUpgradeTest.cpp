#include "base/ScreenTest.h"
#include "base/TestStation.h"
#include "maintenance/firmware/FirmwareAtHand.h"
#include "maintenance/firmware/UpgradeForm.h"
#include "station/firmware/FirmwareFile.h"

// Base stations, and the offer to update them.
class StationsUpgradeTest : public ScreenTest {
protected:
    // Of so many kilobytes, for the stations.
    void Offer(int kilobytes) {
        const QByteArray part(kilobytes << 10, 'a');
        const PackageInfo firmware = KeepStationFirmware(MakeFirmwareFile({"b", "B", "t", "T", part, "A"}));
        Open<UpgradeForm>(UIFormId::UpgradeForm, UpgradePackage{firmware, PackageMode::UpgradeUWBFirmware});
        Click("m_ConfirmButton");
        m_Begin = m_Application.clock.Seconds();
        m_Application.Frame();
    }
    bool Says(const char* key) const { return TextOf("m_UpgradeProgressText") == Text(key); }
    double Waited() const { return m_Application.clock.Seconds() - m_Begin; }
    static const StationUpgradeStatus& Transfer() { return GameEntry::StationModule().UpgradeStatus(); }

    TestStation m_Station{m_Application};
    double m_Begin = 0;
};

TEST_F(StationsUpgradeTest, SucceedsOnceAllIsSentAndTheStationsHadTheirTime) {
    Offer(1);
    ASSERT_TRUE(Until([] { return Transfer().state == StationUpgradeStatus::Succeeded; }, 0.5));
    EXPECT_LT(Waited(), 60);
    m_Application.Frame();
    EXPECT_FALSE(Says("12345") || Shows("m_CloseButton"));
    m_Application.SavePicture("gallery/UpgradeForm-Stations");
    ASSERT_TRUE(Until([this] { return Says("12345"); }, 1));
    EXPECT_GE(Waited(), 120);
    m_Application.Frame();
    EXPECT_TRUE(Shows("m_UnderstandButton"));
}

TEST_F(StationsUpgradeTest, TakesLongerWithALargeImage) {
    Offer(400);
    while (Waited() < 130) {
        const auto lastHeard = GameEntry::StationModule().LastUwbTime();
        m_Application.Frame(2);
        ASSERT_TRUE(Until([&] { return GameEntry::StationModule().LastUwbTime() != lastHeard; }));
    }
    EXPECT_EQ(Transfer().state, StationUpgradeStatus::Running);
    EXPECT_FALSE(Says("12345") || Shows("m_UnderstandButton") || Shows("m_CloseButton"));
}

TEST_F(StationsUpgradeTest, TellsAtOnceWhenTheyGoAway) {
    Offer(100);
    m_Station.TurnOff();
    ASSERT_TRUE(Until([this] { return Says("12324"); }, 0.5));
    EXPECT_LT(Waited(), 120);
    m_Application.Frame();
    EXPECT_TRUE(Shows("m_CloseButton"));
    ASSERT_TRUE(m_Station.TurnOn());
    ASSERT_TRUE(Until(
        [] {
            GameEntry::StationModule().CallStations();  // as the screen below does
            return GameEntry::StationModule().IsStationOnline();
        },
        0.02));
    Click("m_ReUpgradeButton");
    m_Application.Frame();
    EXPECT_FALSE(Says("12324") || Shows("m_CloseButton"));
}
