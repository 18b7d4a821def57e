/*
 * Plays the part of the editor's page: blocks go to the adapter as JSON through a stored callback,
 * and what the adapter posts back is parsed into m_Received. Begin() starts the world, then the
 * adapter, then the run, and drops what has been received until then. After that Run() sends one
 * block and steps frames until a further message arrives, while the event handlers note what the
 * level itself reports. Derived tests therefore see both sides, the answers to the page and the
 * events of the game.
 */
#pragma once
#include "levels/commands/LevelGameProgrammingAdapter.h"
#include "levels/LevelWorldTest.h"
#include "programming/protocol/ProgrammingEvents.h"

#include <gmock/gmock.h>

using enum MoveCommandsFunctionName;

// A level's editor page of texts, the engine that runs its blocks, and an island of land: seven cells to the right,
// nine ahead. The drone starts in the fourth cell of the first row. Cells are counted from there.
class LevelProgramTest : public LevelWorldTest {
protected:
    LevelProgramTest() {
        for (int x = -3; x <= 3; ++x) {
            for (int z = 0; z <= 8; ++z) PutShipped("Land", x, z);
        }
        PutShipped("Born", 0, 0);
        m_Events.Subscribe(this, &LevelProgramTest::OnInteractiveComplete);
        m_Events.Subscribe(this, &LevelProgramTest::OnAllCommandClear);
        m_Events.Subscribe(this, &LevelProgramTest::OnEmbedCommand);
    }
    // The adapter's callbacks use members of this class, so it is shut down while they still
    // exist.
    ~LevelProgramTest() override { m_Adapter.Shutdown(); }

    // Before the level begins.
    Node& PutShipped(const char* tile, float x, float z) {
        const QString asset = QString("Assets/GameMain/Level/Tiles/%1.json").arg(tile);
        Node& node = *GameEntry::Scene().GetTemplates().Instantiate(asset, m_Map);
        node.SetPosition(Cell(x, z));
        return node;
    }
    // Destroys each child of the map at exactly this position, so dig before putting another tile
    // there. The exact comparison works because half of a whole number has no rounding error.
    void Dig(float x, float z) {  // no land there
        for (Node* tile : m_Map.Children()) {
            if (tile->Position() == Cell(x, z)) tile->Destroy();
        }
    }
    void Begin() {
        LevelWorldTest::Begin();
        m_Adapter.Initialize();
        m_Adapter.InitProgrammingAdapter(m_Drone);
        Fire<RunningLevelButtonClickEventArgs>(true, false);
        m_Application.Frame();
        m_Received.clear();
    }

    void Send(LevelFunctionData message) {
        message.ClassType = LevelProgrammingClassName::MoveCommands;
        m_ToApplication(ToJsonText(message));
    }
    // Sends a block as the page does, and lets time pass until it is answered. Returns the seconds.
    double Run(const LevelFunctionData& block) {
        // Counted before sending, so an answer that comes during Send() itself also ends the wait.
        const size_t answers = m_Received.size();
        const double start = m_Application.clock.Seconds();
        Send(block);
        EXPECT_TRUE(Until([&] { return m_Received.size() > answers; })) << int(block.FuncType);
        EXPECT_EQ(m_Received.back().FuncType, int(block.FuncType));
        return m_Application.clock.Seconds() - start;
    }
    void TakeOff() { Run({.FuncType = Launch}); }
    // Gives up after 3600 frames, so a condition that never comes true fails a test instead of
    // hanging it. It is checked before the first frame, so one that already holds costs no time.
    bool Until(const std::function<bool()>& isSo) {
        for (int frame = 0; frame < 60 * 60 && !isSo(); ++frame) m_Application.Frame();
        return isSo();
    }

    template <class Args, class... Values>
    void Fire(const Values&... values) {
        GameEntry::Event().Fire(this, std::make_unique<Args>(values...));
    }

    // The requests and answers that the page has got.
    std::vector<int> Received() const {
        std::vector<int> numbers;
        for (const LevelHtmlInfos& message : m_Received) numbers.push_back(message.FuncType);
        return numbers;
    }
    // A cell is half a unit wide, but the height is taken as it is: Cell(0, 3, 0.2f) is (0, 0.2,
    // 1.5).
    static QVector3D Cell(float x, float z, float height = 0) { return {x / 2, height, z / 2}; }
    bool IsAt(const QVector3D& position) const { return m_Drone.Position().distanceToPoint(position) < 0.001f; }
    bool LooksTo(const QVector3D& ahead) const { return m_Drone.Forward().distanceToPoint(ahead) < 0.001f; }
    std::string Place() const {
        QString text;
        QDebug(&text) << m_Drone.Position() << m_Drone.Forward();
        return text.toStdString();
    }

    // Stays true after one landing, so a test that waits for another has to clear it first.
    void OnInteractiveComplete(const EventSender&, const InteractiveCompleteEventArgs& e) {
        m_HasLanded |= e.LandOnApronPoint;
    }
    void OnAllCommandClear(const EventSender&, const AllCommandClearEventArgs&) { ++m_Settlements; }
    void OnEmbedCommand(const EventSender&, const EmbedCommandEventArgs& e) { m_Heard.push_back(e.LevelFunctionData); }

    std::vector<LevelHtmlInfos> m_Received;
    EditorChannel::MessageCallback m_ToApplication;
    // The adapter hands its message callback to the first function and posts its answers to the
    // second. The pose of the start is looked up when it is asked for, so the start block need not
    // be known yet when this member is made.
    LevelGameProgrammingAdapter m_Adapter{
        {.setMessageCallback = [this](auto callback) { m_ToApplication = std::move(callback); },
         .webViewPostMessage =
             [this](const QString& json) {
                 m_Received.push_back(FromJson<LevelHtmlInfos>(*ParseJson(json.toUtf8())));
             }},
        [this] { return std::optional(m_Manager.BornBlock()->GetNode().WorldPose()); }};
    // Declared after the adapter and so destroyed before it, because the callback uses the
    // adapter.
    FrameLoop::Connection m_Running =
        GameEntry::Base().Add(FrameStage::ApplicationState, [this](const FrameTime&) { m_Adapter.OnUpdate(); });
    EventSubscriptions m_Events{GameEntry::Event()};
    bool m_HasLanded = false;
    int m_Settlements = 0;                   // without stars
    std::vector<LevelFunctionData> m_Heard;  // by the tiles
};
