#pragma once
#include "base/TestApplication.h"
#include "cloud/data/StoredLogin.h"
#include "cloud/ExternalDataComponent.h"
#include "cloud/HttpComponent.h"
#include "peers/SimulatedCloudState.h"

// The user of the application who is known to the cloud, and logged in.
struct CloudUser {
    static constexpr const char* Account = "pilot@school.example";

    CloudUser(SimulatedCloudState& cloud, const QDateTime& now) {
        cloud.json["accounts"][Account] = {{"uid", "7"}, {"nname", "Ada"}};
        const QString session = QString::fromStdString(cloud.NewSession(Account));
        StoredLogin::Save(GameEntry::Setting(), Account, session, now);
        StoredLogin::SaveUser(GameEntry::Setting(), "7");
        EXPECT_TRUE(GameEntry::ExternalData().OverWriteUserDetailInfo({.uid = "7", .nname = "Ada"}));
        GameEntry::Http().RefreshOfficialUrl();
        GameEntry::Http().AddRequestHeader("sendsessid", session);
        GameEntry::Http().NetworkReachable = true;
    }
};
