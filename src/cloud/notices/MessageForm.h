#pragma once
#include "base/forms/UGuiForm.h"
#include "cloud/http/CloudRequests.h"
#include "cloud/packets/NoticePackets.h"
#include "engine/ui/RecordList.h"

// The announcements to the users: a list, in which the most important ones stay on top, and the chosen one beside it.
class MessageForm : public UGuiForm {
public:
    void OnInit(std::any userData) override;
    void OnOpen(std::any userData) override;
    void OnClose(bool isShutdown, std::any userData) override;

private:
    Routine GetNoticeInfos();
    void ShowNotices(std::vector<NoticeInfo> notices);
    void ShowNotice(Widget& cell, const NoticeInfo& notice);
    void Select(const NoticeInfo& notice);  // and tells the cloud that it was read
    void OnGetNoticeDetailResponse(const NoticeInfo& notice);

    CloudRequests m_Requests{[] {}};  // a notice that couldn't be reported as read is reported the next time
    std::optional<RecordList<NoticeInfo>> m_NoticeScrollView;
    QString m_SelectedNoticeId;
};
