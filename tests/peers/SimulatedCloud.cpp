#include "peers/SimulatedCloud.h"

#include <QUrl>

#include <algorithm>

namespace {

void ReadFields(QByteArray text, std::map<std::string, std::string>& fields) {
    for (const QByteArray& field : text.split('&')) {
        const qsizetype end = field.indexOf('=');
        if (end < 0) continue;
        fields[field.first(end).toStdString()] = QByteArray::fromPercentEncoding(field.mid(end + 1)).toStdString();
    }
}

// What a browser finds at the addresses that buttons open.
SimulatedCloudServer::Answer Page(const QByteArray& path) {
    if (!path.endsWith(".html") && !path.endsWith('/')) return {.status = 404};
    const QString body = R"(<!doctype html><meta charset="utf-8"><title>%1</title>
<body style="font: 24px sans-serif; margin: 15vh auto; max-width: 32em; text-align: center">
<h1>%1</h1><p>This page belongs to the simulated cloud. The maker's own page opens here.</p>)";
    return {.contentType = "text/html", .body = body.arg(QString(path).toHtmlEscaped()).toUtf8()};
}

}  // namespace

SimulatedCloud::SimulatedCloud(const QString& stateFile)
    : m_State(stateFile),
      m_Accounts(m_State,
                 [this](const QString& event) {
                     if (OnEvent) OnEvent(event);
                 }),
      m_Profiles(m_State),
      m_Offers(m_State),
      m_Skills(m_State),
      m_Levels(m_State),
      m_ForEverybody(m_Accounts.Endpoints()),
      m_ForUsers(m_Profiles.Endpoints()),
      m_Server([this](const SimulatedCloudServer::Request& request) { return Answer(request); }) {
    m_ForEverybody.merge(m_Offers.ForEverybody());
    m_ForUsers.merge(m_Offers.ForUsers());
    m_ForUsers.merge(m_Skills.Endpoints());
    m_ForUsers.merge(m_Levels.Endpoints());
    m_ForEverybody["/"] = [](const SimulatedCloudCall&) { return SimulatedCloudReply(); };  // is the network there?
    m_ForUsers["/sign/game/isLogin"] = [](const SimulatedCloudCall&) { return SimulatedCloudReply(); };
}

int SimulatedCloud::TimesAsked(const QByteArray& path) const {
    return std::ranges::count(Requests(), path, &SimulatedCloudServer::Request::path);
}

std::string SimulatedCloud::Publish(const std::string& name, const QByteArray& content) {
    const std::string path = "/files/" + name;
    m_Files[path.c_str()] = content;
    return Address().toStdString() + path;
}

void SimulatedCloud::EndSessions() { m_State.json["sessions"] = Json::object(); }

SimulatedCloudServer::Answer SimulatedCloud::Answer(const SimulatedCloudServer::Request& request) {
    if (m_Fault && request.path.startsWith(m_FaultyPath)) return *m_Fault;
    if (request.path.startsWith(SimulatedCloudProfiles::StoragePath)) {
        const auto answer = m_Profiles.Store(request);
        m_State.Save();
        return answer;
    }
    if (request.path.startsWith(SimulatedCloudShows::FilesPath)) return m_Offers.Shows().Download(request.path);
    if (const auto file = m_Files.find(request.path); file != m_Files.end()) {
        return SimulatedCloudServer::InParts(request,
                                             {.contentType = "application/octet-stream", .body = file->second});
    }
    const std::string path = request.path.toStdString();
    if (!m_ForEverybody.contains(path) && !m_ForUsers.contains(path)) return Page(request.path);

    SimulatedCloudReply reply;
    try {
        reply = Reply(path, Understand(request));
    } catch (const std::exception&) {  // a field is missing or wrong
        return {.status = 400};
    }
    m_State.Save();
    const Json body = {{"status", reply.status}, {"tips", reply.tips}, {"uploadTimes", nullptr}, {"data", reply.data}};
    SimulatedCloudServer::Answer answer{.body = QByteArray::fromStdString(body.dump())};
    if (!reply.session.empty()) {
        const Json session{{"sessid", reply.session}, {"cookie", {{"path", "/"}}}};
        answer.headers["sessid"] = QByteArray::fromStdString(session.dump());
    }
    return answer;
}

SimulatedCloudReply SimulatedCloud::Reply(const std::string& path, const SimulatedCloudCall& call) {
    if (const auto endpoint = m_ForEverybody.find(path); endpoint != m_ForEverybody.end())
        return endpoint->second(call);
    if (call.account.empty()) return {107, "Please sign in again"};
    return m_ForUsers[path](call);
}

SimulatedCloudCall SimulatedCloud::Understand(const SimulatedCloudServer::Request& request) {
    SimulatedCloudCall call;
    ReadFields(request.query, call.fields);
    if (request.Header("content-type").startsWith("application/json")) {
        call.body = Json::parse(request.body.toStdString(), nullptr, false);
    } else {
        ReadFields(request.body, call.fields);
    }
    call.session = request.Header("sendsessid").toStdString();
    const std::string account = m_State.json["sessions"].value(call.session, "");
    if (m_State.Account(account)) call.account = account;
    call.address = "http://" + request.Header("host").toStdString();
    return call;
}
