#include "peers/SimulatedCloudProfiles.h"

#include <QMessageAuthenticationCode>
#include <QUrlQuery>

namespace {

const std::string Bucket = "pictures";

std::string FolderOf(const Json& account) { return "avatars/" + account["uid"].get<std::string>(); }

}  // namespace

SimulatedCloudEndpoints SimulatedCloudProfiles::Endpoints() {
    using Call = const SimulatedCloudCall&;
    const auto profile = [this](Call call) -> SimulatedCloudReply {
        Json profile = *m_State.Account(call.account);
        for (const char* field : {"password", "levels", "chapters"}) profile.erase(field);
        return {.data = profile};
    };
    return {
        {"/user/game/getuser", profile},
        {"/usernew/game/getUInfo", profile},
        {"/usernew/game/editUInfo",
         [this](Call call) -> SimulatedCloudReply {
             if ((*m_State.Account(call.account))["uid"] != call["uid"])
                 return {0, "This is the profile of another user"};
             Change(call.account,
                    {{"nname", call["nname"]}, {"sex", std::stoi(call["sex"])}, {"address", call["address"]}});
             return {};
         }},
        {"/usernew/game/getUploadPicPass", [this](Call call) { return HandOutCredentials(call); }},
        {"/usernew/game/uploadPicCallback", [this](Call call) { return TakeNewPicture(call); }},
    };
}

void SimulatedCloudProfiles::Change(const std::string& account, const Json& changes) {
    Json& profile = *m_State.Account(account);
    profile.update(changes);
    profile["modifiedTime"] = m_State.now().toMSecsSinceEpoch();
}

SimulatedCloudReply SimulatedCloudProfiles::HandOutCredentials(const SimulatedCloudCall& call) {
    const std::string id = SimulatedCloudState::NewSecret();
    m_Secrets[id] = SimulatedCloudState::NewSecret();
    return {.data = {{"kid", id},
                     {"ksecret", m_Secrets[id]},
                     {"ktoken", SimulatedCloudState::NewSecret()},
                     {"bname", Bucket},
                     {"oname", FolderOf(*m_State.Account(call.account))},
                     {"epoint", call.address + "/storage"}}};
}

SimulatedCloudReply SimulatedCloudProfiles::TakeNewPicture(const SimulatedCloudCall& call) {
    const std::string name = FolderOf(*m_State.Account(call.account)) + '/' + call["fname"] + '.' + call["fext"];
    if (!m_State.json["pictures"].contains(name)) return {0, "This picture has not arrived"};
    Change(call.account, {{"photoFullName", name}, {"avatar", call.address + StoragePath + Bucket + '/' + name}});
    return {};
}

bool SimulatedCloudProfiles::IsSigned(const SimulatedCloudServer::Request& request) const {
    const QUrlQuery query(QString::fromUtf8(request.query));
    const QString expires = query.queryItemValue("expires");
    const auto secret = m_Secrets.find(query.queryItemValue("keyId").toStdString());
    if (secret == m_Secrets.end() || expires.toLongLong() < m_State.now().toSecsSinceEpoch()) return false;

    const QByteArray object = request.path.mid(qstrlen(StoragePath)).replace(0, Bucket.size() + 1, "");
    const QByteArray text = request.method + '\n' + Bucket.c_str() + '\n' + object + '\n' + expires.toUtf8();
    const QByteArray expected =
        QMessageAuthenticationCode::hash(text, QByteArray::fromStdString(secret->second), QCryptographicHash::Sha256);
    return query.queryItemValue("signature").toUtf8() == expected.toHex();
}

SimulatedCloudServer::Answer SimulatedCloudProfiles::Store(const SimulatedCloudServer::Request& request) {
    Json& pictures = m_State.json["pictures"];
    const std::string name = request.path.mid(qstrlen(StoragePath) + Bucket.size() + 1).toStdString();
    if (request.method == "PUT") {
        if (!IsSigned(request)) return {.status = 403};
        pictures[name] = request.body.toBase64().toStdString();
        return {};
    }
    if (!pictures.contains(name)) return {.status = 404};
    return {.contentType = "image/png",
            .body = QByteArray::fromBase64(QByteArray::fromStdString(pictures[name].get<std::string>()))};
}
