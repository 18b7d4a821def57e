#pragma once

#include "peers/SimulatedCloudCall.h"

// Accounts of the simulated cloud: registering, logging in and out, a new password, and the end of an account. What
// needs a code runs over a session of its own, which comes with the answer that announces the code.
class SimulatedCloudAccounts {
public:
    SimulatedCloudAccounts(SimulatedCloudState& state, std::function<void(const QString&)> note);
    SimulatedCloudEndpoints Endpoints();
    std::string LastCode() const { return m_LastCode; }

private:
    enum class Purpose { Login, Password, Deletion };
    struct Flow {
        Purpose purpose;
        std::string account, code;
        bool isProven = false;  // the right code has come
    };
    SimulatedCloudReply SendCode(Purpose purpose, const std::string& account);
    SimulatedCloudReply CheckCode(Purpose purpose, const SimulatedCloudCall& call, const std::string& code);
    Flow* ProvenFlow(Purpose purpose, const SimulatedCloudCall& call);

    SimulatedCloudReply LoginWithCode(const SimulatedCloudCall& call);
    SimulatedCloudReply LoginWithPassword(const SimulatedCloudCall& call);
    SimulatedCloudReply ChangePassword(const SimulatedCloudCall& call);
    SimulatedCloudReply Delete(const SimulatedCloudCall& call);
    void Register(const std::string& account);

    SimulatedCloudState& m_State;
    const std::function<void(const QString&)> m_Note;
    std::map<std::string, Flow> m_Flows;  // by session
    std::string m_LastCode;
};
