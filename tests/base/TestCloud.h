#pragma once
#include "FreePort.h"
#include "peers/LoopbackAddress.h"
#include "peers/SimulatedCloud.h"

#include <gtest/gtest.h>
#include <QTemporaryFile>
#include <QUrl>

// The application reads the addresses of its servers once, so every cloud of a test program has the same port.
struct TestCloudAddress : testing::Environment {
    void SetUp() override {
        SimulatedCloud cloud;
        ASSERT_TRUE(cloud.TurnOn(FreePort()) && deployment.open());
        const std::string address = cloud.Address().toStdString();
        const Json servers = {{"mainlandCloud", address},
                              {"worldCloud", address},
                              {"legalPagesHost", address},
                              {"probePage", address + "/"},
                              {"makerWebsite", address},
                              {"guideFilms", GuideFilms(address)},
                              {"droneAccessPoint", LoopbackAddress(2).toString().toStdString()}};
        deployment.write(servers.dump().c_str());
        deployment.flush();
        qputenv("WHIRLIGIG_DEPLOYMENT", deployment.fileName().toUtf8());
        port = quint16(QUrl(cloud.Address()).port());
    }
    static Json GuideFilms(const std::string& address) {  // a test publishes those that it needs
        Json films;
        for (const char* number : {"1", "2", "3", "4", "5", "6"})
            films["English"].push_back(address + "/files/Lesson%20" + number + ".mp4");
        films["ChineseSimplified"] = {address + "/files/Lesson%201.mp4"};
        return films;
    }
    QTemporaryFile deployment;
    quint16 port = 0;
};

// A cloud that the whole application talks to.
class TestCloud : public SimulatedCloud {
public:
    TestCloud() { EXPECT_TRUE(TurnOn(s_Address->port)); }

private:
    static inline auto* const s_Address =
        static_cast<TestCloudAddress*>(testing::AddGlobalTestEnvironment(new TestCloudAddress));
};

// Has to stand before `ScreenTest` among the bases of a fixture: the application finds the cloud when it starts.
struct WithCloud {
    TestCloud m_Cloud;
};
