#include "cloud/ExternalDataComponent.h"
#include "Files.h"
#include "piloting/settings/SettingsTest.h"

class FlightLogPanelTest : public SettingsTest {
protected:
    QString Notice() const { return Find("m_FlightLogPanel")->property("notice").toString(); }
    std::vector<Widget*> Cells() const {
        std::vector<Widget*> cells;
        for (Label* name : Find("m_FlightLogPanel")->Descendants<Label>()) {
            if (name->objectName() == "m_LogNameText" && name->ActiveInHierarchy())
                cells.push_back(qobject_cast<Widget*>(name->parentItem()->parentItem()));
        }
        return cells;
    }
};

TEST_F(FlightLogPanelTest, KeepsTheLogOfAFlight) {
    OpenTab("m_FirmwareButton");
    EXPECT_EQ(Notice(), "12311");
    TestDrone drone(m_Application);
    EXPECT_TRUE(drone.Until([this] { return Notice() == "12317"; }));
    drone.Lift(100);
    drone.Advance(std::chrono::seconds(5));
    GameEntry::DroneMgr().LinkedManager().Land();
    ASSERT_TRUE(drone.Until([&] { return !drone.Flight().Airborne(); }));

    Click("m_FirmwareButton");
    ASSERT_TRUE(drone.Until([this] { return Cells().size() == 1; }));
    Widget& cell = *Cells()[0];
    const QString log =
        GameEntry::ExternalData().UserFolder() + "/log/SIM0001_" + cell.Find<Label>("m_LogNameText")->Text();
    Click(*cell.Find<Button>("m_DownloadButton"));
    EXPECT_TRUE(Until([&] { return cell.property("downloadMode") == 2; }));
    m_Application.SavePicture("Firmware-Logs");
    EXPECT_GE(ReadFile(log).count('\n'), 5);
    Click(*cell.Find<Button>("m_BackgroundButton"));
    EXPECT_TRUE(m_Device.calls.last().startsWith("OpenFolder " + QFileInfo(log).path()));
    m_Device.sharedMediaFolder = "/shared";
    Click(*cell.Find<Button>("m_BackgroundButton"));
    EXPECT_TRUE(m_Device.calls.last().startsWith("OpenFolder /shared/"));
}

TEST_F(FlightLogPanelTest, ReadsWhateverADroneLists) {
    struct Case {
        QByteArray body;
        const char* notice;
        std::vector<const char*> names;
    };
    const auto log = [](const char* name, const char* date) {
        return QByteArray(R"({"path": "/sdcard/log/a", "size": "1KB", "name": ")") + name + R"(", "date": ")" + date +
               "\"}";
    };
    const QByteArray logs =
        log("a.csv", "2026-01-02") + ',' + log("b.csv", "2026-02-01") + ',' + log("../c.csv", "2026");
    const std::vector<Case> cases{{"", "12311", {}},
                                  {"<html>", "12316", {}},
                                  {R"({"loglist": 7})", "12316", {}},
                                  {"{}", "12317", {}},
                                  {R"({"loglist": null})", "12317", {}},
                                  {"{\"loglist\": [" + logs + "]}", "", {"b.csv", "a.csv"}}};

    TestDrone drone(m_Application);
    drone.StopAlbum();
    QByteArray body;
    SimulatedCloudServer card([&](const SimulatedCloudServer::Request& request) {
        const bool isList = request.path == "/http.cgi";
        return isList ? SimulatedCloudServer::Answer{.body = body} : SimulatedCloudServer::Answer{.status = 404};
    });
    ASSERT_TRUE(card.TurnOn(12346, drone.State().address));
    OpenTab("m_VideoButton");
    for (const auto& [content, notice, names] : cases) {
        SCOPED_TRACE(content.toStdString());
        body = content;
        const size_t asked = card.requests.size();
        Click("m_FirmwareButton");
        EXPECT_TRUE(Until(
            [&] { return card.requests.size() > asked && Notice() == notice && Cells().size() == names.size(); }));
        for (size_t i = 0; i < Cells().size(); ++i)
            EXPECT_EQ(Cells()[i]->Find<Label>("m_LogNameText")->Text(), names[i]);
    }
    Click(*Cells()[0]->Find<Button>("m_DownloadButton"));
    EXPECT_TRUE(Until([] { return Tip() == Text("10039"); }));
    EXPECT_EQ(Cells()[0]->property("downloadMode"), 0);
}
