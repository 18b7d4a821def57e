#include "levels/screens/ChapterForm.h"

#include "base/forms/Ask.h"
#include "base/forms/UIExtension.h"
#include "base/GameEntry.h"
#include "base/localization/Text.h"
#include "base/tips/ShowTip.h"
#include "engine/data/Log.h"
#include "engine/data/Settings.h"
#include "engine/ui/Button.h"
#include "engine/ui/Label.h"
#include "engine/ui/RowList.h"
#include "levels/chapters/ChapterInfoComponent.h"
#include "levels/ProcedureSelection.h"
#include "play/Place.h"

static constexpr float TipSeconds = 2.5f;

void ChapterForm::OnInit(std::any userData) {
    UGuiForm::OnInit(userData);
    OnClick("m_ReturnButton", [this] {
        m_ProcedureSelection->OnChapterFormReturnButtonClickEvent();
        Close();
    });
}

void ChapterForm::OnOpen(std::any userData) {
    UGuiForm::OnOpen(userData);
    m_ProcedureSelection = UserDataAs<ProcedureSelection*>(userData).value_or(nullptr);
    Root()->SetInteractable(m_ProcedureSelection != nullptr);
    if (!m_ProcedureSelection) return Log::Warning("ProcedureSelection is invalid when open ChapterForm.");
    ShowChapters();
    if (GameEntry::ChapterInfo().TakeDamageReport()) Tell("20015", "Levels.Damaged");
}

void ChapterForm::ShowChapters() {
    const ChapterInfoComponent& progress = GameEntry::ChapterInfo();
    Find<Label>("m_TotalStarNumberText")->SetText(QString::number(progress.GetAllChapterStarNumber()));
    const std::vector<ChapterInfo>& chapters = progress.GetChapterStarList();
    const std::vector<Widget*>& cards = Find<RowList>("m_ChapterItemParent")->SetCount(int(chapters.size()));
    for (size_t i = 0; i < chapters.size(); ++i) {
        ShowChapter(*cards[i], chapters[i]);
        cards[i]->Find<Button>("m_ChapterButton")->onClick.ListenTo([this, id = chapters[i].ChapterID] {
            OnChapterButtonClickEvent(id);
        });
    }
}

void ChapterForm::ShowChapter(Widget& card, const ChapterInfo& chapter) {
    const ChapterState state = chapter.State();
    const bool isOpen = state == ChapterState::Unlocked;
    // The stars may have come with the last level that was played, or from the cloud.
    const bool isReached = GameEntry::ChapterInfo().GetUnlockChapterNeedStarNumber(chapter.ChapterID) == 0;
    const bool opensAtATap = state == ChapterState::Unlocking || (state == ChapterState::Locked && isReached);
    card.Set("chapter", chapter.ChapterID);
    card.Set("open", isOpen);
    card.Set("unlocking", opensAtATap);
    const int stars = GameEntry::ChapterInfo().GetChapterStarNumber(chapter.ChapterID);
    card.Find<Label>("m_ChapterStarNumber")->SetText(Format("{0}/{1}", stars, chapter.ChapterFullNumber));
    card.Find<Label>("m_LockedText")
        ->SetText(Text(opensAtATap                          ? "Levels.OpenChapter"
                       : state == ChapterState::CommingSoon ? "20055"
                                                            : "20002"));
    const QStringList words = GameEntry::ChapterInfo().GetChapterName(chapter.ChapterID).split('|', Qt::SkipEmptyParts);
    card.Find<Label>("m_ChapterText")->SetText(words.size() > 1 ? words[0] : QString());
    card.Find<Label>("m_Description")->SetText(words.size() > 1 ? words[1] : QString());
}

void ChapterForm::OnChapterButtonClickEvent(int chapterId) {
    switch (GameEntry::ChapterInfo().GetChapterState(chapterId)) {
        case ChapterState::Unlocking:
            return Unlock(chapterId);
        case ChapterState::CommingSoon:
            return m_ProcedureSelection->OpenLevelTipsForm(100007, {});
        case ChapterState::Locked: {
            const int stars = GameEntry::ChapterInfo().GetUnlockChapterNeedStarNumber(chapterId);
            if (stars == 0) return Unlock(chapterId);
            return m_ProcedureSelection->OpenLevelTipsForm(100006, QString::number(stars));
        }
        default:
            GameEntry::Setting().Set(Place::CurrentChapterId, chapterId);
            UIExtension::OpenUIForm(UIFormId::SelectForm, m_ProcedureSelection);
            Close();
    }
}

void ChapterForm::Unlock(int chapterId) {
    const bool isSaved = GameEntry::ChapterInfo().OverWriteChapterState(chapterId, ChapterState::Unlocked);
    ShowChapters();
    m_ProcedureSelection->OpenLevelTipsForm(100011, {});
    if (!isSaved) ShowTip("10039", TipSeconds);
}
