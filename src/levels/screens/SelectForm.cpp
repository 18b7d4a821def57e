#include "levels/screens/SelectForm.h"

#include "base/forms/UIExtension.h"
#include "base/GameEntry.h"
#include "base/localization/Text.h"
#include "engine/data/Log.h"
#include "engine/data/Settings.h"
#include "engine/ui/Button.h"
#include "engine/ui/Label.h"
#include "engine/ui/RowList.h"
#include "engine/ui/ScrollView.h"
#include "levels/chapters/ChapterInfoComponent.h"
#include "levels/ProcedureSelection.h"
#include "levels/screens/LevelPath.h"
#include "play/Place.h"

void SelectForm::OnInit(std::any userData) {
    UGuiForm::OnInit(userData);
    OnClick("m_ReturnButton", [this] {
        m_ProcedureSelection->OnLevelFormReturnButtonClickEvent();
        Close();
    });
}

void SelectForm::OnOpen(std::any userData) {
    UGuiForm::OnOpen(userData);
    m_ProcedureSelection = UserDataAs<ProcedureSelection*>(userData).value_or(nullptr);
    Root()->SetInteractable(m_ProcedureSelection != nullptr);
    if (!m_ProcedureSelection) return Log::Warning("ProcedureSelection is invalid when open SelectForm.");
    m_ChapterId = GameEntry::Setting().Get(Place::CurrentChapterId);
    Root()->Set("chapter", m_ChapterId);
    const ChapterInfoComponent& progress = GameEntry::ChapterInfo();
    Find<Label>("m_ChapterNameText")->SetText(progress.GetChapterName(m_ChapterId).section('|', 0, 0));
    Find<Label>("m_ChapterStarNumberText")
        ->SetText(Format("{0}/{1}", progress.GetChapterStarNumber(m_ChapterId),
                         progress.GetChapterFullStarNumber(m_ChapterId)));
    ShowLevels();
    ScrollToCurrentLevel();
}

void SelectForm::ShowLevels() {
    const std::vector<LevelInfo>& levels = GameEntry::ChapterInfo().GetLevelStarList(m_ChapterId);
    const int count = int(levels.size());
    Find<Widget>("m_EmptyPanel")->SetActive(count == 0);
    auto* items = Find<RowList>("m_LevelItemParent");
    items->parentItem()->setWidth(LevelPath::Place(std::max(0, count - 1)).x() + LevelPath::Place(0).x());
    items->SetCount(count);
    Find<RowList>("m_LineParent")->SetCount(2 * std::max(0, count - 1));

    bool isOpen = true;  // the first one always is
    for (int i = 0; i < count; ++i) {
        ShowLevel(levels[i], i, isOpen);
        isOpen = levels[i].Success;
    }
    for (int i = 0; i + 1 < count; ++i) ShowWay(i, levels[i].Success);
}

void SelectForm::ShowLevel(const LevelInfo& level, int position, bool isOpen) {
    Widget& item = *Find<RowList>("m_LevelItemParent")->Row(position);
    item.SetAnchoredPosition(LevelPath::Place(position));
    item.Set("position", position);
    item.Set("borders", LevelPath::None);
    item.Set("stars", level.LevelStarNumber);
    item.Set("open", isOpen);
    item.Set("invites", isOpen && !level.Success);
    item.Find<Label>("m_LevelIdText")->SetText(QString::number(level.LevelID % 1000));
    item.Find<Button>("m_LevelButton")->onClick.ListenTo([this, id = level.LevelID, isOpen] {
        OnLevelButtonClickEvent(id, isOpen);
    });
}

// From this level to the next.
void SelectForm::ShowWay(int position, bool isOpen) {
    const LevelPath::Way way = LevelPath::Between(LevelPath::Place(position), LevelPath::Place(position + 1));
    const auto addBorder = [this](int item, LevelPath::TriangleBorder border) {
        Widget& widget = *Find<RowList>("m_LevelItemParent")->Row(item);
        widget.Set("borders", widget.property("borders").toInt() | border);
    };
    addBorder(position, way.exit);
    addBorder(position + 1, way.entry);
    for (int i = 0; i < 2; ++i) {
        Widget& line = *Find<RowList>("m_LineParent")->Row(2 * position + i);
        line.SetAnchoredPosition(way.lines[i].topLeft());
        line.SetSizeDelta(way.lines[i].size());
        line.Set("open", isOpen);
    }
}

// The level that was played last lies in the left half of the screen, so that those behind it show too.
void SelectForm::ScrollToCurrentLevel() {
    const int levelId = GameEntry::Setting().Get(Place::CurrentLevelId);
    if (levelId <= 0 || levelId / 1000 != m_ChapterId) return;
    constexpr qreal FromLeftEdge = 640;
    const int last = Find<RowList>("m_LevelItemParent")->Count() - 1;
    const int position = std::clamp(levelId % 1000 - 1, 0, std::max(0, last));
    Find<ScrollView>("m_ScrollView")->ScrollTo({LevelPath::Place(position).x() - FromLeftEdge, 0});
}

void SelectForm::OnLevelButtonClickEvent(int levelId, bool unlocked) {
    if (!unlocked) return m_ProcedureSelection->OpenLevelTipsForm(100008, {});
    GameEntry::Setting().Set(Place::CurrentLevelId, levelId);
    UIExtension::OpenUIForm(UIFormId::LoadingForm, this);
    m_ProcedureSelection->OnLevelButtonClickEvent();
    Close();
}
