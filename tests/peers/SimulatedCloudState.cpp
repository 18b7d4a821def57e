#include "peers/SimulatedCloudState.h"

#include <QFile>
#include <QSaveFile>
#include <QUuid>

namespace {

const char* const Beginning = R"({
    "nextUser": 10001,
    "accounts": {},
    "sessions": {},
    "pictures": {},
    "packages": {},
    "notices": [
        {
            "noticeId": "1", "type": 1, "isTop": 1, "updateTime": 1767225600000,
            "title": "欢迎", "content": "这是模拟的云服务。",
            "titleEn": "Welcome", "contentEn": "This is the simulated cloud.",
            "titleKr": "환영합니다", "contentKr": "시뮬레이션된 클라우드예요.",
            "titleTw": "歡迎", "contentTw": "這是模擬的雲端服務。",
            "titleRu": "Добро пожаловать", "contentRu": "Это симуляция облака.",
            "titleJa": "ようこそ", "contentJa": "シミュレーションのクラウドです。"
        }
    ],
    "shows": []
})";

}  // namespace

SimulatedCloudState::SimulatedCloudState(const QString& filePath) : json(Json::parse(Beginning)), m_FilePath(filePath) {
    QFile file(filePath);
    if (file.exists() && file.open(QFile::ReadOnly)) json.update(Json::parse(file.readAll().toStdString()));
}

void SimulatedCloudState::Save() const {
    if (m_FilePath.isEmpty()) return;
    QSaveFile file(m_FilePath);
    file.open(QFile::WriteOnly);
    file.write(QByteArray::fromStdString(json.dump(4)));
    file.commit();
}

Json* SimulatedCloudState::Account(const std::string& account) {
    const auto found = json["accounts"].find(account);
    return found == json["accounts"].end() ? nullptr : &*found;
}

std::string SimulatedCloudState::NewSession(const std::string& account) {
    const std::string session = NewSecret();
    json["sessions"][session] = account;
    return session;
}

void SimulatedCloudState::EndSessions(const std::string& account) {
    Json others = Json::object();
    for (const auto& [session, owner] : json["sessions"].items())
        if (owner != account) others[session] = owner;
    json["sessions"] = others;
}

std::string SimulatedCloudState::NewSecret() { return QUuid::createUuid().toString(QUuid::Id128).toStdString(); }
