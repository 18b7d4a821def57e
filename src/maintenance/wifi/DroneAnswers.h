#pragma once
#include "base/GameEntry.h"
#include "link/DroneManager.h"

// What the current drone answers to a command: that drone alone, and once. Much about Wi-Fi is answered under the same
// code, so whoever asks next takes the place of the one before.
//
//     m_Answers.Await([](const auto& answer) { ShowTip(answer.result); }).WiFiBroadcast(true);
template <class Record>
class DroneAnswers {
public:
    LinkedManager Await(std::function<void(const Record&)> callback) {
        const auto plane = GameEntry::DroneMgr().LinkedPlane();
        const QHostAddress asked = plane ? plane->TcpClient().Peer().address : QHostAddress();
        const auto hear = [this, asked, callback = std::move(callback)](const Record& answer, const EndPoint& sender) {
            // What couldn't be sent is answered by nobody.
            if (!sender.address.isNull() && sender.address != asked) return;
            Forget(answer.cmd);
            callback(answer);
        };
        return GameEntry::DroneMgr().LinkedManager().Await(m_Listener, hear);
    }
    void Forget(int64_t command) { m_Listener.RemoveListen(command); }

private:
    CommunicationMgr::MavLinkKeyListener<Record> m_Listener{&Record::cmd, false, true};
};
