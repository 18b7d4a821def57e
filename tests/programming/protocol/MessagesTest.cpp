#include "base/loading/LoadingProgressEventArgs.h"
#include "engine/data/Log.h"
#include "engine/frame/EventSubscriptions.h"
#include "programming/ProgramTest.h"
#include "programming/protocol/ProgrammingEvents.h"
#include "programming/protocol/ValueParsers.h"

using testing::ElementsAre;

namespace {

class MessagesTest : public ProgramTest {
protected:
    MessagesTest() {
        m_Events.Subscribe(this, &MessagesTest::OnBlocks);
        m_Events.Subscribe(this, &MessagesTest::OnProgram);
        m_Events.Subscribe(this, &MessagesTest::OnLoaded);
    }
    void OnBlocks(const EventSender&, const ModifiedBlocksEventArgs& e) {
        m_News.push_back(Format("{0} blocks {1}", e.BlocksNumber, e.BlocksMessage));
    }
    void OnProgram(const EventSender&, const UpdateBlockJsonDataEventArgs& e) {
        m_News.push_back(e.BlockJsonData + '|' + e.BlockPythonData + (e.Modified ? "|changed" : "|"));
    }
    void OnLoaded(const EventSender&, const LoadingProgressEventArgs&) { m_News.push_back("loaded"); }

    EventSubscriptions m_Events{GameEntry::Event()};
    std::vector<QString> m_News;
};

TEST_F(MessagesTest, GivesAPageItsProgramAndTellsWhatThePageReports) {
    m_SavedProgram = "{}";
    Send({{"FuncType", 1011001}});
    m_Application.Frame();
    EXPECT_EQ(m_Received.at(0).dump(),
              R"({"ClassType":0,"FuncType":1004,"BlockJsonData":"{}","BlockPythonData":null,"Language":"en",)"
              R"("WebPageScale":"1","TrackingMode":0,"TrackingTargetType":0,"RandomNumber":0,"FuncReturnValue":null,)"
              R"("EmbedId":0})");

    Send({{"FuncType", 1011006}});
    Send({{"FuncType", 1011006}});
    Send({{"FuncType", 1011002}, {"BlocksNumber", 7}, {"Data", "!"}});
    Send({{"FuncType", 1011003}, {"BlockJsonData", "it\\'s"}, {"SwitchOn", true}});
    Send({{"FuncType", 1011007}, {"BlockJsonData", "'"}, {"BlockPythonData", "fly()"}});
    m_Application.Frames(0.2);
    EXPECT_THAT(m_News, ElementsAre("loaded", "7 blocks !", "its||changed", "'|fly()|"));
}

TEST_F(MessagesTest, StopsWaitingForAPageThatNeverLoads) {
    m_Application.Frames(59);
    EXPECT_THAT(m_News, ElementsAre());
    m_Application.Frames(62);
    EXPECT_THAT(m_News, ElementsAre("loaded"));
}

TEST_F(MessagesTest, KeepsTheProgramThatArrivesWhileTheUserStopsIt) {
    m_Adapter.PlayOrPauseSimulation();
    Send({{"FuncType", 1011003}, {"BlockJsonData", "{}"}});
    m_Adapter.EndRun();
    m_Application.Frame();
    EXPECT_THAT(m_News, ElementsAre("{}||"));
}

TEST_F(MessagesTest, GoesOnAfterMessagesThatItCannotRead) {
    m_Adapter.PlayOrPauseSimulation();
    const LogCapture log;
    for (const char* text : {"", "fly!", "[1]", R"({"ClassType":1e99})", R"({"ClassType":101,"FuncType":"up"})"})
        SendText(text);
    EXPECT_EQ(log.Lines().size(), 8) << "each text with its fault; an empty one is nothing";
    Send({{"FuncType", 1010006}, {"Direction", "forward"}});
    m_Application.Frame();
    EXPECT_TRUE(log.Contains(LogLevel::Error, "forward"));
    EXPECT_LT(Run({{"FuncType", 1020004}}), 0.1);
    EXPECT_EQ(Value(), "0");

    for (int i = 0; i < 5000; ++i) SendText(R"({"ClassType":101,"FuncType":1010003,"Duration":9})");
    EXPECT_TRUE(log.Contains(LogLevel::Error, "too many messages"));
}

TEST(ValueParsersTest, ReadsWhatPagesSend) {
    EXPECT_EQ(VectorParse("100,-50,20"), QVector3D(1, -0.5, 0.2f));
    EXPECT_EQ(VectorParse("100,50"), QVector3D());
    EXPECT_EQ(ColorParse("255,0,0"), QColor(Qt::red));
    EXPECT_EQ(ColorParse({}), QColor(Qt::white));
    EXPECT_THROW(ColorParse("red,0,0"), ValueError);
    EXPECT_EQ(DirectionParse({}), Direction::Forward);
    EXPECT_EQ(DirectionParse("4"), Direction::Right);
    EXPECT_THROW(DirectionParse("forward"), ValueError);
    for (const auto& [value, digit] : {std::pair(2.5f, 5), {2.05f, 0}, {3.f, 0}, {0.99f, 9}})
        EXPECT_EQ(DecimalPartToShort(value, 1), digit) << value;
}

}  // namespace
