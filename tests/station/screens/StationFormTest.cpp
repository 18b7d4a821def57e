/*
 * Tests the main screen of the base stations by clicking its widgets and comparing what it shows
 * with what the simulated stations have heard. Most tests open the form, let stations connect, and
 * then choose a capacity, enter a height or calibrate. The stations can be told to refuse or
 * ignore a command, which leads to the tips for failure and silence. Reports arrive over several
 * frames, so a test has to wait for a text with Until or Says before it checks the rest.
 */
#include "base/Deployment.h"
#include "engine/ui/Dropdown.h"
#include "engine/ui/Picture.h"
#include "station/screens/StationScreenTest.h"

using enum StationCommand;

class StationFormTest : public StationScreenTest {
protected:
    void OpenForm() { Open(UIFormId::StationForm, Shared()); }
    void ChooseCapacity(int capacity) {
        // The entries stand for 4, 6 and 8 stations, so the index is 6 / 2 - 2 = 1 for six of
        // them.
        Find<Dropdown>("m_StationCapacityDropdown")->Pick(capacity / 2 - 2);
        m_Application.Frame();
    }
    // Number and battery of the station in a slot, or nothing.
    QString Slot(int slot) const {
        const auto* widget = Find(Format("m_StationSlotRects{0}", slot).toUtf8());
        // A slot that the chosen capacity doesn't use is hidden along with its parent or by
        // itself, and gives an empty string. A slot in use whose station is missing still has a
        // text, such as "7: 0 offline".
        if (!widget->ActiveInHierarchy()) return {};
        return Format("{0}: {1}{2}", widget->Find<Label>("m_StationIDText")->Text(),
                      widget->Find<Label>("m_StationPowerText")->Text(),
                      widget->property("online").toBool() ? "" : " offline");
    }
    QStringList Slots() const {
        QStringList all;
        for (int slot = 0; slot < 8; ++slot) all += Slot(slot);
        return all;
    }
    QStringList Distances(int layout) const {
        QStringList texts;
        for (const Label* text : Find(Format("m_StationDistanceRects{0}", layout).toUtf8())->Descendants<Label>())
            texts += text->Text();
        return texts;
    }
    void StartCalibration() {
        Click("m_CalibrateButton");
        // A failed ASSERT leaves only this helper and not the test that called it, so the tip is
        // printed here to tell why the panel stayed shut.
        ASSERT_TRUE(Shows("m_StationCalibratePanel")) << Tip().toStdString();
        Click("m_CalibrateConfirmButton");
    }
};

TEST_F(StationFormTest, LeadsToTheRouterWhileNoStationIsThere) {
    OpenForm();
    EXPECT_TRUE(Shows("m_EmptyGroup"));
    EXPECT_FALSE(Shows("m_OperateGroup") || Shows("m_StationWiFiButton") || Shows("m_StationSetUpButton"));
    m_Application.SavePicture("station/StationForm-empty");
    Click("m_HelpButton");
    EXPECT_EQ(m_Device.calls, QStringList{"OpenUrl " + Deployment().stationHelpPage});
    Click("m_NextButton");
    EXPECT_TRUE(UIExtension::HasUIForm(UIFormId::StationWiFiForm));
}

TEST_F(StationFormTest, ShowsTheStationsInTheirPlaces) {
    OpenForm();
    Connect(6);
    auto& stations = m_Station.State().stations;
    stations[1].battery = 64;
    stations[4].isOnline = false;
    stations[5].battery = 127;
    ASSERT_TRUE(Until([&] { return Slot(1) == "1: 64"; }));
    // Six stations report, but the form still has its layout for four, so stations 4 and 5 have no
    // slot yet.
    EXPECT_EQ(Slots(), QStringList({"0: 100", "1: 64", "2: 100", "3: 100", "", "", "", ""}));
    EXPECT_EQ(Distances(0), QStringList({"", "", "", ""})) << "nothing is measured yet";

    m_Station.SayPositions();
    ChooseCapacity(6);
    ASSERT_TRUE(Until([&] { return Distances(1)[0] == "5.00m"; }));
    // Six stations stand around an area of 5 by 4 metres. The two sides of 4 have a station in the
    // middle, which splits each into 2 + 2, while the sides of 5 stay whole.
    EXPECT_EQ(Distances(1), QStringList({"5.00m", "2.00m", "2.00m", "5.00m", "2.00m", "2.00m"}));
    // With six stations, slots 4 and 6 stay empty, and stations 4 and 5 sit in slots 5 and 7. An
    // offline station shows a battery of 0, and the reported 127 is cut to 100.
    EXPECT_EQ(Slots(), QStringList({"0: 100", "1: 64", "2: 100", "3: 100", "", "4: 0 offline", "", "5: 100"}));
    EXPECT_FLOAT_EQ(Find("m_StationSlotRects1")->Find<Picture>("m_StationPowerImage")->FillAmount(), 0.64f);
    m_Application.SavePicture("station/StationForm");

    ChooseCapacity(8);
    EXPECT_EQ(Slot(7), "7: 0 offline");
    m_Station.GoSilent();
    EXPECT_TRUE(Until([&] { return Shows("m_EmptyGroup"); }, 0.1));
}

TEST_F(StationFormTest, TellsTheStationsHowManyTheyAre) {
    OpenForm();
    Connect();
    ChooseCapacity(6);
    EXPECT_TRUE(Says(Text("90048")));
    EXPECT_EQ(m_Station.State().capacity, 6);
    m_Station.Refuse(SetCapacity);
    ChooseCapacity(8);
    EXPECT_TRUE(Says(Text("90047")));
}

TEST_F(StationFormTest, AskedAgainTheStationsHearTheLatestNumberOnly) {
    OpenForm();
    Connect();
    m_Station.Ignore(SetCapacity);
    ChooseCapacity(6);
    // The 6 must have reached the stations and be without an answer before 8 is chosen, or this
    // would only test two requests in a row.
    ASSERT_TRUE(Heard(SetCapacity));
    ChooseCapacity(8);
    m_Station.AnswerAsUsual(SetCapacity);
    ASSERT_TRUE(Says(Text("90048")));
    EXPECT_EQ(m_Station.State().capacity, 8);
}

TEST_F(StationFormTest, StationsStayAsTheyAreWhileADroneFlies) {
    TestDrone drone(m_Application);
    drone.Lift(100);
    ASSERT_TRUE(drone.Until([] { return GameEntry::DroneMgr().PilotInFlight(); }));
    OpenForm();
    Connect();
    ChooseCapacity(6);
    EXPECT_TRUE(Says(Text("63037")));
    EXPECT_EQ(Slot(5), "4: 0 offline") << "the screen follows";
    // Four stations are connected, so the capacity goes back to four. Otherwise the calibration
    // might be turned down for the number of stations and not for the flying drone.
    ChooseCapacity(4);
    const std::pair<const char*, const char*> refusals[] = {
        {"m_CalibrateButton", "63036"}, {"m_StationSetUpButton", "63037"}, {"m_CourseButton", "90025"}};
    for (const auto& [button, tip] : refusals) {
        Click(button);
        EXPECT_TRUE(Says(Text(tip))) << button;
    }
    EXPECT_EQ(m_Station.TimesHeard(SetCapacity), 0);
    EXPECT_EQ(m_Station.TimesHeard(Calibrate), 0);
}

TEST_F(StationFormTest, KeepsTheHeightWithinItsLimits) {
    OpenForm();
    Connect();
    EXPECT_EQ(Typed("m_StationHeightInputField"), "1.5");
    // The height is kept between 0.3 and 2, and a comma counts as a decimal point. The order
    // matters for the last case: "-" is no number, so the field returns to the 1.3 that the case
    // before has left.
    const std::pair<const char*, const char*> cases[] = {
        {"5", "2"}, {"0.1", "0.3"}, {"1.25", "1.25"}, {"1,3", "1.3"}, {"-", "1.3"}};
    for (const auto& [typed, shown] : cases) {
        Type("m_StationHeightInputField", QString(typed) + '\r');
        EXPECT_EQ(Typed("m_StationHeightInputField"), shown) << typed;
    }
    EXPECT_FLOAT_EQ(Module().StationHeight, 1.3f);
}

TEST_F(StationFormTest, CalibratesStationsAtTheHeightThatWasEntered) {
    Module().StationHeight = 0.7f;
    OpenForm();
    Connect();
    Click("m_CalibrateButton");
    EXPECT_EQ(TextOf("m_CalibrateTipsText"), Text("63016", 0.7f));
    m_Application.SavePicture("station/StationForm-calibrate");
    Click("m_CalibrateConfirmButton");
    EXPECT_FALSE(Shows("m_CalibrateConfirmButton"));
    EXPECT_TRUE(Says(Text("63026")));
    m_Application.SavePicture("station/StationForm-calibrating");
    ASSERT_TRUE(Says(Text("63028")));
    EXPECT_FALSE(Shows("m_StationCalibratePanel"));
    EXPECT_TRUE(Module().StationCalibrated());
    // The height is entered in metres and sent to the stations in millimetres, so 0.7 becomes 700.
    EXPECT_EQ(m_Station.State().stations[3].height, 700);
    ASSERT_TRUE(Until([&] { return Distances(0)[0] == "5.00m"; }));
}

TEST_F(StationFormTest, CalibratesOnlyAsManyAsAreThere) {
    OpenForm();
    Connect(8);
    ChooseCapacity(6);
    Click("m_CalibrateButton");
    // Eight stations are online while six are chosen, so the calibration isn't even offered. The
    // tip names the chosen number.
    EXPECT_TRUE(Says(Text("63035", 6)));
    EXPECT_FALSE(Shows("m_StationCalibratePanel"));
}

// What the stations do, and what the user learns of it.
TEST_F(StationFormTest, EveryCalibrationEndsWithOneClearTip) {
    OpenForm();
    Connect();
    const struct {
        const char* name;
        StationCommand command;
        // A command that isn't refused is ignored. With reportsPositions the test sends the
        // positions itself, which ends the calibration well although Calibrate never got an
        // answer.
        bool isRefused, reportsPositions;
        const char* tip;
        bool isCalibrated;
    } cases[] = {
        {"refuse the height", SetHeights, true, false, "63025", false},
        {"refuse to measure", Calibrate, true, false, "63027", false},
        {"only report where they are", Calibrate, false, true, "63028", true},
        {"say nothing", Calibrate, false, false, "63027", true},  // as before
        {"don't even take the height", SetHeights, false, false, "63027", true},
    };
    // The cases share one form and one module, so their order counts. The third calibrates the
    // stations, and the two failures after it must leave that result alone, which is why they
    // expect true.
    for (const auto& wanted : cases) {
        SCOPED_TRACE(wanted.name);
        for (const StationCommand command : {SetHeights, Calibrate}) m_Station.AnswerAsUsual(command);
        wanted.isRefused ? m_Station.Refuse(wanted.command) : m_Station.Ignore(wanted.command);
        // The count runs on through all cases, so each one waits for one more than it found.
        const int before = m_Station.TimesHeard(wanted.command);
        StartCalibration();
        ASSERT_TRUE(Heard(wanted.command, before + 1));
        if (wanted.reportsPositions) m_Station.SayPositions();
        const bool isSilent = !wanted.isRefused && !wanted.reportsPositions;
        // Silence ends only when the form gives up waiting, so the clock takes larger steps there.
        // With small steps an answer has time to arrive before that.
        EXPECT_TRUE(Until([&] { return !Shows("m_StationCalibratePanel"); }, isSilent ? 0.1 : 0.001));
        EXPECT_TRUE(Says(Text(wanted.tip))) << Tip().toStdString();
        EXPECT_EQ(Module().StationCalibrated(), wanted.isCalibrated);
    }
}

TEST_F(StationFormTest, WhoLeavesACalibrationIsTold) {
    OpenForm();
    Connect();
    m_Station.Ignore(Calibrate);
    const auto tips = [] { return Tip(); };
    StartCalibration();
    ASSERT_TRUE(Heard(Calibrate));
    Click("m_CalibrateCancelButton");
    EXPECT_TRUE(Says(Text("63027")));
    EXPECT_FALSE(Shows("m_StationCalibratePanel"));
    // By now the first tip has gone. An empty text shows that the cancelled calibration doesn't
    // report its end a second time.
    m_Application.Frames(4);
    EXPECT_EQ(tips(), "");

    StartCalibration();
    ASSERT_TRUE(Heard(Calibrate, m_Station.TimesHeard(Calibrate) + 1));
    UIExtension::GetUIForm(UIFormId::StationForm)->Close();
    EXPECT_TRUE(Says(Text("63027")));

    // The tip from closing the form has to disappear first, or the last check would find it and
    // not what the second cancel does.
    m_Application.Frames(4);
    OpenForm();
    Click("m_CalibrateButton");
    Click("m_CalibrateCancelButton");
    m_Application.Frames(0.1);
    EXPECT_EQ(tips(), "") << "nothing had begun";
}
