#include "cloud/notices/MessageForm.h"

#include "base/GameEntry.h"
#include "base/utility/DateTimeUtility.h"
#include "engine/data/Localization.h"
#include "engine/data/TextFormat.h"
#include "engine/frame/Now.h"
#include "engine/ui/Button.h"
#include "engine/ui/Label.h"

#include <algorithm>

static std::pair<QString, QString> TitleAndContent(const NoticeInfo& notice) {
    switch (GameEntry::Localization().CurrentLanguage()) {
        case Language::ChineseTraditional:
            return {notice.titleTw, notice.contentTw};
        case Language::English:
            return {notice.titleEn, notice.contentEn};
        case Language::Japanese:
            return {notice.titleJa, notice.contentJa};
        case Language::Korean:
            return {notice.titleKr, notice.contentKr};
        case Language::Russian:
            return {notice.titleRu, notice.contentRu};
        default:
            return {notice.title, notice.content};
    }
}

static QString Date(const NoticeInfo& notice) {
    return Format("{0:yyyy.MM.dd}", DateTimeUtility::GetDateTime(notice.updateTime));
}

void MessageForm::OnInit(std::any userData) {
    UGuiForm::OnInit(userData);
    m_NoticeScrollView.emplace(*Find<ScrollView>("m_NoticeScrollView"),
                               [this](Widget& cell, const NoticeInfo& notice) { ShowNotice(cell, notice); });
    OnClick("m_ReturnButton", [this] { Close(); });
    OnClick("m_RetryButton", [this] { Start(GetNoticeInfos()); });
}

void MessageForm::OnOpen(std::any userData) {
    UGuiForm::OnOpen(userData);
    FadeInAlpha(0.3f);
    m_SelectedNoticeId.clear();
    Root()->Set("hasChosen", false);
    Start(GetNoticeInfos());
}

void MessageForm::OnClose(bool isShutdown, std::any userData) {
    UGuiForm::OnClose(isShutdown, userData);
    m_Requests.Forget();
    m_NoticeScrollView->Show({}, true);
}

Routine MessageForm::GetNoticeInfos() {
    constexpr quint8 ForUsers = 1;
    Root()->Set("listState", "loading");
    const QDateTime firstNotice(QDate(2023, 1, 1), QTime(0, 0));
    const auto answer = m_Requests.Ask(GetNoticeListRequest(ForUsers, firstNotice, WallTime()));
    const std::optional<GetNoticeListResponse> response = co_await answer;
    if (response) {
        ShowNotices(response->data);
    } else {
        Root()->Set("listState", "failed");
    }
}

void MessageForm::ShowNotices(std::vector<NoticeInfo> notices) {
    std::erase_if(notices, [](const NoticeInfo& notice) { return notice.isTop > 1; });
    std::ranges::stable_sort(notices, std::greater(), &NoticeInfo::isTop);
    Root()->Set("listState", notices.empty() ? "empty" : "shown");
    m_NoticeScrollView->Show(std::move(notices));
}

void MessageForm::ShowNotice(Widget& cell, const NoticeInfo& notice) {
    cell.Find<Label>("m_TitleText")->SetText(TitleAndContent(notice).first);
    cell.Find<Label>("m_DateText")->SetText(Date(notice));
    cell.Set("unread", notice.noticeStat == 1);
    cell.Set("chosen", notice.noticeId == m_SelectedNoticeId);
    cell.Find<Button>("m_NoticeButton")->onClick.ListenTo([this, notice] { Select(notice); });
}

void MessageForm::Select(const NoticeInfo& notice) {
    if (notice.noticeId.isEmpty()) return;
    m_SelectedNoticeId = notice.noticeId;
    m_NoticeScrollView->RefreshScrollViewData();
    const auto [title, content] = TitleAndContent(notice);
    Find<Label>("m_DetailTitleText")
        ->SetText(Format("{0}\n<size=20><color=#FFFFFF99>{1}</color></size>", title, Date(notice)));
    Find<Label>("m_DetailContentText")->SetText(content);
    Find<ScrollView>("m_DetailScrollView")->ScrollToStart();
    Root()->Set("hasChosen", true);
    m_Requests.Send(GetNoticeDetailRequest(notice.noticeId),
                    [this](const GetNoticeDetailResponse& e) { OnGetNoticeDetailResponse(e.data); });
}

void MessageForm::OnGetNoticeDetailResponse(const NoticeInfo& notice) {
    std::vector<NoticeInfo> notices = m_NoticeScrollView->Records();
    const auto known = std::ranges::find(notices, notice.noticeId, &NoticeInfo::noticeId);
    if (notice.noticeId.isEmpty() || known == notices.end()) return;
    *known = notice;
    m_NoticeScrollView->Show(std::move(notices));
}
