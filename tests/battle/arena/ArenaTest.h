#pragma once
#include "base/ScreenTest.h"
#include "base/TestCloud.h"
#include "battle/arena/client/BattleRoomWebSocketHandle.h"
#include "battle/arena/ProcedureRoom.h"
#include "cloud/HttpComponent.h"
#include "engine/frame/StateMachine.h"
#include "FreePort.h"
#include "link/command/HttpAddresses.h"
#include "peers/arena/SimulatedArenaServer.h"

// The application in a hall with a game server, which is off until a test turns it on.
class ArenaTest : protected WithCloud, public ScreenTest {
protected:
    ArenaTest() {
        using namespace CommunicationMgr::HTTP;
        LANServerPort = m_Place.port;
        LANAnnouncementPort = m_Place.announcementPort;
        // The server lives on the main thread, which may be busy for long.
        BattleRoomWebSocketHandle::Instance().Patience = std::chrono::minutes(10);
        GameEntry::Http().RefreshOfficialUrl();
    }
    ~ArenaTest() override {
        BattleRoomWebSocketHandle::Instance().Close();
        CommunicationMgr::HTTP::LANServerIP.Set({});
    }

    void EnterArena() {
        GameEntry::Procedure().Start<ProcedureRoom>();
        Await(UIFormId::RaceModeForm);
    }
    void Await(UIFormId form) {
        ASSERT_TRUE(Until([&] { return UIExtension::HasUIForm(form); })) << int(form);
        m_Application.Frames(0.4);
        LookAt(form);
    }
    static ProcedureRoom& Room() { return *GameEntry::Procedure().GetState<ProcedureRoom>(); }

    const SimulatedArenaServer::Place m_Place{
        .port = FreePort(), .announceTo = QHostAddress::LocalHost, .announcementPort = FreePort()};
    SimulatedArenaServer m_Server{m_Place};
};
