#include "peers/SimulatedCloudAccounts.h"

#include <QRandomGenerator>

SimulatedCloudAccounts::SimulatedCloudAccounts(SimulatedCloudState& state, std::function<void(const QString&)> note)
    : m_State(state), m_Note(std::move(note)) {}

SimulatedCloudEndpoints SimulatedCloudAccounts::Endpoints() {
    using Call = const SimulatedCloudCall&;
    const auto isKnown = [this](Call call) -> SimulatedCloudReply {
        if (m_State.Account(call["phone"])) return {};
        return {210, "There is no such account"};
    };
    return {
        {"/sign/game/getPhoneStatus", isKnown},
        {"/sign/game", [this](Call call) { return SendCode(Purpose::Login, call["phone"]); }},
        {"/sign/game/verifyCode", [this](Call call) { return CheckCode(Purpose::Login, call, call["code"]); }},
        {"/sign/game/reg", [this](Call call) { return LoginWithCode(call); }},
        {"/sign/game/login", [this](Call call) { return LoginWithPassword(call); }},
        {"/sign/game/loginout",
         [this](Call call) {
             m_State.json["sessions"].erase(call.session);
             return SimulatedCloudReply();
         }},
        {"/sign/game/getpasswd",
         [this, isKnown](Call call) {
             const SimulatedCloudReply reply = isKnown(call);
             return reply.status == 1 ? SendCode(Purpose::Password, call["phone"]) : reply;
         }},
        {"/sign/game/verifyPassCode",
         [this](Call call) { return CheckCode(Purpose::Password, call, call["passcode"]); }},
        {"/sign/game/setPasswd", [this](Call call) { return ChangePassword(call); }},
        {"/sign/game/getPhoneStatusForLogoff", isKnown},
        {"/signForLogoff/game",
         [this, isKnown](Call call) {
             const SimulatedCloudReply reply = isKnown(call);
             return reply.status == 1 ? SendCode(Purpose::Deletion, call["phone"]) : reply;
         }},
        {"/sign/game/verifyCodeForLogoff",
         [this](Call call) { return CheckCode(Purpose::Deletion, call, call["code"]); }},
        {"/sign/game/logoff", [this](Call call) { return Delete(call); }},
    };
}

SimulatedCloudReply SimulatedCloudAccounts::SendCode(Purpose purpose, const std::string& account) {
    if (account.empty()) return {204, "Please enter a phone number or an e-mail address"};
    m_LastCode = std::to_string(QRandomGenerator::global()->bounded(100000, 1000000));
    m_Note(QString("The code for %1 is %2").arg(account.c_str(), m_LastCode.c_str()));
    const std::string session = SimulatedCloudState::NewSecret();
    m_Flows[session] = {purpose, account, m_LastCode};
    return {.session = session};
}

SimulatedCloudReply SimulatedCloudAccounts::CheckCode(Purpose purpose, const SimulatedCloudCall& call,
                                                      const std::string& code) {
    const auto flow = m_Flows.find(call.session);
    const bool isRight = flow != m_Flows.end() && flow->second.purpose == purpose &&
                         flow->second.account == call["account"] && flow->second.code == code;
    if (!isRight) return {205, "The code is wrong"};
    flow->second.isProven = true;
    return {};
}

SimulatedCloudAccounts::Flow* SimulatedCloudAccounts::ProvenFlow(Purpose purpose, const SimulatedCloudCall& call) {
    const auto flow = m_Flows.find(call.session);
    const bool isProven = flow != m_Flows.end() && flow->second.purpose == purpose && flow->second.isProven;
    return isProven ? &flow->second : nullptr;
}

SimulatedCloudReply SimulatedCloudAccounts::LoginWithCode(const SimulatedCloudCall& call) {
    if (CheckCode(Purpose::Login, call, call["code"]).status != 1) return {209, "The code is wrong"};
    m_Flows.erase(call.session);
    const std::string account = call["account"];
    if (!m_State.Account(account)) Register(account);
    return {.session = m_State.NewSession(account)};
}

void SimulatedCloudAccounts::Register(const std::string& account) {
    Json& next = m_State.json["nextUser"];
    const std::string uid = next.dump();
    next = next.get<int>() + 1;
    const bool isEmail = account.find('@') != std::string::npos;
    m_State.json["accounts"][account] = {{"uid", uid},
                                         {"nname", "Pilot" + uid},
                                         {"sex", 1},
                                         {isEmail ? "email" : "mobile", account},
                                         {"modifiedTime", m_State.now().toMSecsSinceEpoch()}};
    m_Note(QString("%1 is registered").arg(account.c_str()));
}

SimulatedCloudReply SimulatedCloudAccounts::LoginWithPassword(const SimulatedCloudCall& call) {
    const Json* account = m_State.Account(call["phone"]);
    if (!account) return {210, "There is no such account"};
    if (call["password"].empty() || account->value("password", "") != call["password"])
        return {109, "The password is wrong"};
    return {.session = m_State.NewSession(call["phone"])};
}

SimulatedCloudReply SimulatedCloudAccounts::ChangePassword(const SimulatedCloudCall& call) {
    const Flow* flow = ProvenFlow(Purpose::Password, call);
    if (!flow || call["password"].size() < 6) return {211, "The password can't be changed"};
    (*m_State.Account(flow->account))["password"] = call["password"];
    m_Flows.erase(call.session);
    return {};
}

SimulatedCloudReply SimulatedCloudAccounts::Delete(const SimulatedCloudCall& call) {
    const Flow* flow = ProvenFlow(Purpose::Deletion, call);
    if (!flow) return {205, "The code is wrong"};
    m_Note(QString("%1 is deleted").arg(flow->account.c_str()));
    m_State.EndSessions(flow->account);
    m_State.json["accounts"].erase(flow->account);
    m_State.json["skills"].erase(flow->account);
    m_Flows.erase(call.session);
    return {};
}
