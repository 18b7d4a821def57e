#include "peers/SimulatedCloudState.h"

#include <QFile>
#include <QSaveFile>
#include <QUuid>

namespace {

const char* const Beginning = R"({
    "nextUser": 10001,
    "accounts": {},
    "sessions": {},
    "skills": {},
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
        },
        {
            "noticeId": "2", "type": 1, "isTop": 0, "updateTime": 1763629200000,
            "title": "新固件已发布",
            "content": "新版固件让无人机在微风中更稳，降落也更轻柔。\n\n上课前请逐一连接无人机，并安装菜单中提示的更新。每架大约需要一分钟。",
            "titleEn": "New firmware is here",
            "contentEn": "Drones now stand steadier in a breeze and land more softly.\n\nBefore the next lesson, connect each drone and install the update that the menu offers. It takes about a minute each.",
            "titleKr": "새 펌웨어가 나왔어요",
            "contentKr": "이제 드론이 바람에 덜 흔들리고 더 부드럽게 착륙해요.\n\n다음 수업 전에 드론을 하나씩 연결하고 메뉴에 나오는 업데이트를 설치해 주세요. 한 대에 1분쯤 걸려요.",
            "titleTw": "新韌體已推出",
            "contentTw": "新版韌體讓無人機在微風中更穩，降落也更輕柔。\n\n上課前請逐一連接無人機，並安裝選單中提示的更新。每架大約需要一分鐘。",
            "titleRu": "Вышла новая прошивка",
            "contentRu": "Дроны теперь устойчивее на ветру и мягче садятся.\n\nПеред следующим уроком подключите каждый дрон и установите обновление, которое предложит меню. На каждый уйдёт около минуты.",
            "titleJa": "新しいファームウェアが出ました",
            "contentJa": "風の中でも安定し、着陸もやさしくなりました。\n\n次の授業の前にドローンを1機ずつ接続し、メニューに出る更新を入れてください。1機あたり1分ほどです。"
        },
        {
            "noticeId": "3", "type": 1, "isTop": 0, "updateTime": 1759741200000,
            "title": "起飞前检查桨叶",
            "content": "桨叶有裂纹时飞行会抖动。请在每节课前检查一遍，并更换有损伤的桨叶。",
            "titleEn": "Check the propellers before you fly",
            "contentEn": "A drone shakes when a propeller has a crack. Look at them before each lesson, and replace those that are damaged.",
            "titleKr": "날기 전에 프로펠러를 확인하세요",
            "contentKr": "프로펠러에 금이 가면 드론이 떨려요. 수업 전마다 살펴보고 상한 것은 바꿔 주세요.",
            "titleTw": "起飛前檢查槳葉",
            "contentTw": "槳葉有裂紋時飛行會抖動。請在每節課前檢查一遍，並更換有損傷的槳葉。",
            "titleRu": "Проверяйте винты перед полётом",
            "contentRu": "Если винт треснул, дрон дрожит. Осматривайте винты перед каждым уроком и меняйте повреждённые.",
            "titleJa": "飛ばす前にプロペラを確認しましょう",
            "contentJa": "プロペラにひびがあると機体が揺れます。授業の前に見て、傷んだものは交換してください。"
        },
        {
            "noticeId": "4", "type": 1, "isTop": 0, "updateTime": 1751360400000,
            "title": "假期如何保存电池",
            "content": "长时间不用时，请将电池充到一半，放在阴凉干燥处。",
            "titleEn": "Batteries in the holidays",
            "contentEn": "Charge them halfway and keep them in a cool, dry place.",
            "titleKr": "방학 동안 배터리 보관하기",
            "contentKr": "절반쯤 충전해서 서늘하고 건조한 곳에 두세요.",
            "titleTw": "假期如何保存電池",
            "contentTw": "長時間不用時，請將電池充到一半，放在陰涼乾燥處。",
            "titleRu": "Аккумуляторы на каникулах",
            "contentRu": "Зарядите их наполовину и храните в прохладном сухом месте.",
            "titleJa": "休みの間のバッテリー",
            "contentJa": "半分ほど充電して、涼しく乾いた場所に置いてください。"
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
