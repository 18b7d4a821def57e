#pragma once
#include "base/TestDrone.h"
#include "base/tips/ShowMessageMgr.h"
#include "engine/scene/SceneManager.h"
#include "programming/single/SingleGameProgrammingAdapter.h"

#include <gmock/gmock.h>

// An editor page of texts, the adapter that runs its blocks, and the drone of the scene.
class ProgramTest : public testing::Test {
protected:
    ProgramTest() {
        m_Adapter.Initialize();
        m_Adapter.InitProgrammingAdapter(m_Drone);
    }
    ~ProgramTest() override { Device::SetCurrent(nullptr); }

    // What the page sends: {"FuncType": …, …}; the class follows from it.
    void Send(OrderedJson message) {
        message["ClassType"] = message["FuncType"].get<int>() / 10000;
        SendText(QString::fromStdString(message.dump()));
    }
    void SendText(const QString& text) { m_ToApplication(text); }

    // Sends a block as the page does, and lets time pass until it is answered. Returns how long that took.
    double Run(const OrderedJson& block) {
        const size_t answers = m_Received.size();
        const double start = m_Application.clock.Seconds();
        Send(block);
        EXPECT_TRUE(Until([&] { return m_Received.size() > answers; })) << block;
        EXPECT_EQ(m_Received.back()["FuncType"], block["FuncType"]);
        return m_Application.clock.Seconds() - start;
    }
    virtual bool Until(const std::function<bool()>& isSo) {
        for (int frame = 0; frame < 60 * 60 && !isSo(); ++frame) m_Application.Frame();
        return isSo();
    }

    // The requests and answers that the page has got, by their numbers.
    std::vector<int> Received() const {
        std::vector<int> numbers;
        for (const OrderedJson& message : m_Received) numbers.push_back(message["FuncType"]);
        return numbers;
    }
    QString Value() const { return FromJson<FunctionReturnData>(m_Received.back()).FuncReturnValue; }

    RecordingDevice& m_Device = InstallDeviceWithNetwork();
    TestApplication m_Application;
    std::vector<OrderedJson> m_Received;
    EditorChannel::MessageCallback m_ToApplication;
    QString m_SavedProgram;
    Node& m_Drone = *GameEntry::Scene().GetTemplates().Instantiate(AssetUtility::GetEntityAsset("Drone", "Drone"),
                                                                   GameEntry::Scene().GetWorld().Root());
    SingleGameProgrammingAdapter m_Adapter{
        {.setMessageCallback = [this](auto callback) { m_ToApplication = std::move(callback); },
         .webViewPostMessage =
             [this](const QString& json) { m_Received.push_back(OrderedJson::parse(json.toStdString())); }},
        [this] { return m_SavedProgram; }};
    FrameLoop::Connection m_Work =
        GameEntry::Base().Add(FrameStage::ApplicationState, [this](const FrameTime&) { m_Adapter.OnUpdate(); });
};
