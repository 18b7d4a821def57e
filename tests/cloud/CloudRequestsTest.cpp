#include "base/ScreenTest.h"
#include "base/TestCloud.h"
#include "cloud/http/CloudRequests.h"
#include "cloud/HttpComponent.h"
#include "cloud/packets/AccountPackets.h"
#include "engine/net/WebRequests.h"

#include <QTcpSocket>

class CloudRequestsTest : protected WithCloud, public ScreenTest {};

// All projects of a class may come through a slow network in one answer.
TEST_F(CloudRequestsTest, WaitForAnAnswerAsLongAsItGoesOnComing) {
    m_Cloud.TurnOff();
    QTcpServer cloud;
    QTcpSocket* slow = nullptr;
    const auto answer = [&](QTcpSocket* client) {
        if (client->readAll().contains("isLogin")) {
            slow = client;
        } else {
            client->write("HTTP/1.1 200 -\r\ncontent-length: 0\r\n\r\n");
        }
    };
    QObject::connect(&cloud, &QTcpServer::newConnection, &cloud, [&] {
        while (QTcpSocket* client = cloud.nextPendingConnection())
            QObject::connect(client, &QTcpSocket::readyRead, &cloud, [&answer, client] { answer(client); });
    });
    ASSERT_TRUE(cloud.listen(QHostAddress::LocalHost, quint16(QUrl(m_Cloud.Address()).port())));

    GameEntry::Http().RefreshOfficialUrl();
    CloudRequests requests([] { ADD_FAILURE() << "it has given up"; });
    bool isAnswered = false;
    requests.Send(GetUserLoginStatusRequest(), [&](const GetUserLoginStatusResponse&) { isAnswered = true; });
    ASSERT_TRUE(Until([&] { return slow != nullptr; }));
    slow->write("HTTP/1.1 200 -\r\ncontent-length: 12\r\n\r\n");
    for (const char piece : std::string(R"({"status":1})")) {
        ASSERT_TRUE(requests.IsWaiting());
        m_Application.Frames(WebRequests::Patience - 2);
        slow->write(&piece, 1);
        const ::Answer<HttpReply> next;  // once it is there, so is the piece before it
        GameEntry::WebRequest().Send({.url = m_Cloud.Address()}, next);
        ASSERT_TRUE(Until([&] { return next.HasCome(); }));
    }
    EXPECT_TRUE(Until([&] { return isAnswered; }));
}
