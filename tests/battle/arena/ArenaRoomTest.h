#pragma once
#include "base/TestDrone.h"
#include "battle/arena/ArenaTest.h"

// A room of the arena with a player in it, who has a drone and the number 7.
class ArenaRoomTest : public ArenaTest {
protected:
    using Json = SimulatedArenaServer::Json;

    void Enter(bool isOwner, const Json& options = {}) {
        ASSERT_TRUE(m_Server.TurnOn());
        Json room = {{"roomName", "Class 7"}, {"modeId", 1},  {"modeName", "Team battle"},
                     {"duration", 300},       {"score", 800}, {"flightSpeed", 2},
                     {"teamSize", 3}};
        if (!options.is_null()) room.update(options);
        const Json info = m_Server.MakeRoom(room)["data"];
        CommunicationMgr::HTTP::LANServerIP.Set("127.0.0.1");
        EnterArena();
        Room().EnterRoom(FromJson<RoomInfo>(OrderedJson::parse(info.dump())), isOwner);
        UIExtension::GetUIForm(UIFormId::RaceModeForm)->Close();
        Await(UIFormId::RoomForm);
    }
    void Join() {
        Type("uidInputField", "7");
        Click("uidSureButton");
        ASSERT_TRUE(Until([] { return Room().playerInfoDict.contains("7"); }));
        ASSERT_TRUE(Until([this] { return m_Server.LinkedPlayers().size() == 1; }));
    }
    SimulatedArenaRoom& ServersRoom() { return *m_Server.Room("1"); }
    void AddPlayer(const std::string& uid, const std::string& nickname, int linkId) {
        ServersRoom().Add({{"uid", uid},
                           {"roomId", "1"},
                           {"nickname", nickname},
                           {"droneHP", 1000},
                           {"droneLV", 5},
                           {"attackPower", 100},
                           {"isHomeowner", 2},
                           {"linkId", linkId},
                           {"sn", "SERIAL" + uid}});
        ASSERT_TRUE(Until([&] { return Room().playerInfoDict.contains(QString::fromStdString(uid)); }));
    }
    // The next frames have arrived when this returns.
    void Push(int message, const Json& data) {
        static int s_Count = 0;
        Json frame = {{"msgId", message}, {"data", data.is_string() ? data.get<std::string>() : data.dump()}};
        m_Server.Push(QString::fromStdString(frame.dump()));
        const QString last = QString("{\"count\": %1}").arg(++s_Count);
        const LogCapture log;
        m_Server.Push(last);
        ASSERT_TRUE(Until([&] { return log.Contains(LogLevel::Info, last); }));
    }
};
