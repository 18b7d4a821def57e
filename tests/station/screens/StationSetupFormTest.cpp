/*
 * Tests the screen that lists the stations and changes their numbers, their channel and their
 * search for others. Each test connects six stations, opens the form and works on the rows, where
 * the row index is the station's place in the simulated list. Changes go out as SetNumber, SetBand
 * and Scan, and the tests compare the simulated state and the count of commands with the tip on
 * the screen. A change to the simulated list shows only after the next report, so the tests wait
 * for it.
 */
#include "engine/ui/RowList.h"
#include "station/screens/StationScreenTest.h"

using enum StationCommand;

class StationSetupFormTest : public StationScreenTest {
protected:
    void OpenForm() {
        Connect(6);
        Open(UIFormId::StationSetupForm);
    }
    const Widget& Row(int station) const { return *Find<RowList>("m_StationItemsParent")->Row(station); }
    QString TextIn(int station, const char* label) const { return Row(station).Find<Label>(label)->Text(); }
    void TypeNumber(const QString& number) { Type("m_StationIDInputField", number + '\r'); }
    void ClickNumberOf(int station) { Click(*Row(station).Find<Button>("m_ModifyIDButton")); }
};

TEST_F(StationSetupFormTest, ListsWhatTheStationsTellOfThemselves) {
    // Connect fills this same list anew, so the reference stays good, but the changes have to come
    // after OpenForm or they would be overwritten.
    auto& stations = m_Station.State().stations;
    OpenForm();
    stations[1].version = QByteArray("\1\2\3\4", 4);
    stations[2].isOnline = false;
    stations[3].battery = 12;
    ASSERT_TRUE(Until([&] { return TextIn(3, "m_PowerText") == "12"; }));
    EXPECT_EQ(TextIn(1, "m_SoftwareVersionText"), "Software: V1.2.3.4");
    EXPECT_EQ(TextIn(1, "m_WiFiBandText"), "CH: 1");
    EXPECT_EQ(TextIn(2, "m_PowerText"), "");
    EXPECT_EQ(TextIn(5, "m_StationIDText"), "5");
    EXPECT_FALSE(Row(0).Find<Button>("m_ModifyIDButton")->Interactable());
    EXPECT_TRUE(Row(1).Find<Button>("m_ModifyIDButton")->Interactable());
    const auto isHealthy = [&](int station) { return Row(station).property("healthy").toBool(); };
    // Station 1 has another version than the rest, 2 is offline and 3 has a battery of only 12, so
    // each of the three fails for a reason of its own.
    EXPECT_TRUE(isHealthy(0) && !isHealthy(1) && !isHealthy(2) && !isHealthy(3) && isHealthy(4));

    m_Station.SayPositions();
    // An offline station still gets its position, here the corner of the area of 5 by 4 at a
    // height of 1.5.
    EXPECT_TRUE(Until([&] { return TextIn(2, "m_PositionText") == "x:5\ny:4\nz:1.5"; }));
    m_Application.SavePicture("station/StationSetupForm");

    stations.resize(4);
    EXPECT_TRUE(Until([&] { return Find<RowList>("m_StationItemsParent")->Count() == 4; }));
}

TEST_F(StationSetupFormTest, ChangesTheChannelOfAllStations) {
    OpenForm();
    Click("m_StationBandButton");
    m_Application.SavePicture("station/StationSetupForm-channel");
    // Rows count from 0, so this is the sixth entry. Channel 6 is left out of the list, which
    // makes it channel 7.
    Click(*Find<RowList>("m_StationBandItemsParent")->Row(5)->Find<Button>("m_BackgroundButton"));
    Click("m_ConfirmButton");
    EXPECT_FALSE(Shows("m_ModifyStationPanel"));
    EXPECT_TRUE(Says(Text("63214")));
    EXPECT_EQ(m_Station.State().band, 7) << "there is no sixth one";
    m_Station.Refuse(SetBand);
    Click("m_StationBandButton");
    // No row is picked this time. Confirming sends the channel all the same, and the stations
    // refuse it.
    Click("m_ConfirmButton");
    EXPECT_TRUE(Says(Text("63215")));
}

TEST_F(StationSetupFormTest, GivesAStationANumberThatIsFree) {
    OpenForm();
    ClickNumberOf(5);
    EXPECT_EQ(TextOf("m_FreeNumbersText"), "Free numbers: 6");
    TypeNumber("6");
    TypeNumber("9");
    // After a refused number the field returns to the station's own number and not to the 6
    // accepted just before, so confirming now sends nothing.
    EXPECT_EQ(Typed("m_StationIDInputField"), "5");
    Click("m_ConfirmButton");  // changes nothing
    ClickNumberOf(5);
    TypeNumber("6");
    Click("m_ConfirmButton");
    EXPECT_TRUE(Says(Text("63216")));
    EXPECT_EQ(m_Station.State().stations[5].number, 6);

    m_Station.State().stations.resize(5);
    ASSERT_TRUE(Until([&] { return Find<RowList>("m_StationItemsParent")->Count() == 5; }));
    ClickNumberOf(3);
    EXPECT_EQ(Typed("m_StationIDInputField"), "3");
    // 0 and 4 belong to other stations and 9 is out of range.
    for (const char* refused : {"0", "9", "4"}) {
        TypeNumber(refused);
        EXPECT_EQ(Typed("m_StationIDInputField"), "3") << refused;
    }
    EXPECT_EQ(TextOf("m_TipsText"), Text("60038", 4));
    m_Application.SavePicture("station/StationSetupForm-number");
    Click("m_ConfirmButton");
    // The search serves as a marker. It is sent after the confirmation, so once the stations have
    // heard it, a SetNumber from that click would have been counted too.
    Click("m_RescanButton");
    ASSERT_TRUE(Heard(Scan));
    EXPECT_EQ(m_Station.TimesHeard(SetNumber), 1) << "nothing was changed";
}

TEST_F(StationSetupFormTest, KeepsANumberThatWasFreeWhenAnotherIsNot) {
    OpenForm();
    m_Station.State().stations.resize(4);
    ASSERT_TRUE(Until([&] { return Find<RowList>("m_StationItemsParent")->Count() == 4; }));
    // Two more have been there, and may come back: their numbers 4 and 5 are taken.
    ClickNumberOf(3);
    TypeNumber("5");
    EXPECT_EQ(Typed("m_StationIDInputField"), "3");
    Click("m_CancelButton");
    EXPECT_FALSE(Shows("m_ModifyStationPanel"));
}

TEST_F(StationSetupFormTest, TellsThatNobodyIsThereToChange) {
    OpenForm();
    ClickNumberOf(5);
    TypeNumber("6");
    m_Station.GoSilent();
    // The module must have noticed the silence before the click, as it still counts the stations
    // as online for a while.
    ASSERT_TRUE(Until([] { return !Module().IsStationOnline(); }, 0.1));
    Click("m_ConfirmButton");
    EXPECT_TRUE(Says(Text("63217")));
}

TEST_F(StationSetupFormTest, StationsKeepNumberAndChannelWhileADroneFlies) {
    TestDrone drone(m_Application);
    drone.Lift(100);
    ASSERT_TRUE(drone.Until([] { return GameEntry::DroneMgr().PilotInFlight(); }));
    OpenForm();
    Click("m_StationBandButton");
    EXPECT_TRUE(Says(Text("63037")));
    ClickNumberOf(1);
    EXPECT_TRUE(Says(Text("90025")));
    EXPECT_FALSE(Shows("m_ModifyStationPanel"));
}

TEST_F(StationSetupFormTest, SearchesForAWhileAndThenRests) {
    OpenForm();
    Click("m_RescanButton");
    EXPECT_TRUE(Says(Text("63219")));
    ASSERT_TRUE(Heard(Scan));
    UIExtension::GetUIForm(UIFormId::StationSetupForm)->Close();
    ASSERT_TRUE(Until([&] { return m_Station.TimesHeard(Scan) == 2; }, 0.05)) << "who leaves ends the search as well";
    // Leaving sends Scan a second time, now with 0 in the byte at offset 19, which ends the
    // search.
    EXPECT_EQ(m_Station.Heard(Scan)->Get<quint8>(19), 0);

    Open(UIFormId::StationSetupForm);
    Click("m_RescanButton");
    ASSERT_TRUE(Heard(Scan, 3));
    const double start = m_Application.clock.Seconds();
    // A search is still running after 15 seconds, so another click is turned down, and it is over
    // after 21, when a click starts a new one.
    ASSERT_TRUE(Until([&] { return m_Application.clock.Seconds() - start > 15; }, 0.05));
    Click("m_RescanButton");
    EXPECT_TRUE(Says(Text("63218")));
    ASSERT_TRUE(Until([&] { return m_Application.clock.Seconds() - start > 21; }, 0.05));
    Click("m_RescanButton");
    EXPECT_TRUE(Says(Text("63219")));
}
