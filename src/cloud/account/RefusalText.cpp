#include "cloud/account/RefusalText.h"

#include "base/GameEntry.h"
#include "base/localization/Text.h"
#include "cloud/packets/AccountPackets.h"

#include <set>

// The explained statuses by answer. For answers that are missing here all are.
static const std::map<int, std::set<qint32>>& ExplainedStatuses() {
    static const std::map<int, std::set<qint32>> statuses = {
        {GetVerifyCodeWhenRegisterOrLoginResponse::EventId(), {0, 204}},
        {GetVerifyCodeStatusWhenRegisterOrLoginResponse::EventId(), {205, 214}},
        {VerifyCodeLoginResponse::EventId(), {0, 209}},
        {PasswordLoginResponse::EventId(), {0, 109, 210}},
        {GetVerifyCodeWhenResetPasswordResponse::EventId(), {204, 210}},
        {GetVerifyCodeStatusWhenResetPasswordResponse::EventId(), {205, 214}},
        {ResetPasswordResponse::EventId(), {211}},
    };
    return statuses;
}

QString RefusalText(const WebResponsePacketBase& answer, const QString& silentKey) {
    const auto known = ExplainedStatuses().find(answer.Id());
    const bool isExplained = known == ExplainedStatuses().end() || known->second.contains(answer.status);
    if (isExplained && !answer.tips.isEmpty()) return answer.tips;
    return Text(isExplained ? silentKey : "10039");
}
