/*
 * Shows one tip at a time, as a question, as pages of pictures or as a notice. OnOpen hides both
 * panels, keeps the parameters and lets InitLevelTipsForm fetch the tip and pick the page by its
 * type. Buttons and the end of a notice all leave through Answer, which closes the form before it
 * calls back. The page index drives the slide, the points and the arrows, so it must change before
 * they are updated.
 */
#include "levels/tips/LevelTipsForm.h"

#include "base/assets/AssetUtility.h"
#include "base/forms/UIExtension.h"
#include "base/localization/Text.h"
#include "engine/data/AssetFiles.h"
#include "engine/data/Log.h"
#include "engine/ui/Button.h"
#include "engine/ui/Label.h"
#include "engine/ui/RawImage.h"
#include "engine/ui/RowList.h"
#include "programming/page/WebForm.h"

static constexpr qreal PageWidth = 600;
static constexpr QPointF LeftButton{-140, -253}, RightButton{140, -253};

static QImage LoadPicture(const QString& name) {
    const QString asset = AssetUtility::GetLevelSpritesAsset(name);
    const auto picture = AssetFiles::Read(asset);
    // A missing picture is no failure: the warning is logged and a null image returned, so the
    // page still opens with its text.
    if (!picture) Log::Warning("There is no picture '" + asset + "'.");
    return QImage::fromData(picture.value_or(QByteArray()));
}

void LevelTipsForm::Show(const LevelTipsParams& params) {
    // Closing first lets the old form run its OnClose and drop its callbacks before the new
    // parameters come in.
    CloseOpened();
    UIExtension::OpenUIForm(UIFormId::LevelTipsForm, params);
}

void LevelTipsForm::CloseOpened() {
    if (UGuiForm* form = UIExtension::GetUIForm(UIFormId::LevelTipsForm)) form->Close();
}

void LevelTipsForm::OnInit(std::any userData) {
    UGuiForm::OnInit(userData);
    m_SecondaryPanel = Find<Widget>("m_SecondaryPanel");
    m_TitleText = Find<Label>("m_TitleText");
    m_WordText = Find<Label>("m_WordText");
    m_SpritesPanel = Find<Widget>("m_SpritesPanel");
    m_LevelTipsItemParent = Find<RowList>("m_LevelTipsItemParent");
    m_PointsParent = Find<RowList>("m_PointsParent");
    m_BlackBackgroundPanel = Find<Widget>("m_BlackBackgroundPanel");
    m_BlackBackground = Find<Widget>("m_BlackBackground");
    OnClick("m_ConfirmButton", [this] { Answer(&LevelTipsParams::OnClickConfirm); });
    OnClick("m_CancelButton", [this] { Answer(&LevelTipsParams::OnClickCancel); });
    OnClick("m_UnderstoodButton", [this] { Answer(&LevelTipsParams::OnClickUnderstood); });
    OnClick("m_LeftPageButton", [this] { TurnPage(-1); });
    OnClick("m_RightPageButton", [this] { TurnPage(1); });
}

void LevelTipsForm::OnOpen(std::any userData) {
    UGuiForm::OnOpen(userData);
    // Both panels start hidden, so nothing of the last tip shows if the parameters are invalid or
    // the type is None.
    m_SecondaryPanel->SetActive(false);
    m_BlackBackgroundPanel->SetActive(false);
    Root()->Set("besidePage", WebForm::Opened() != nullptr);
    const auto params = UserDataAs<LevelTipsParams>(userData);
    if (!params) return Log::Warning("LevelTipsParams is invalid when open LevelTipsForm.");
    m_Params = *params;
    InitLevelTipsForm(params->Id);
}

void LevelTipsForm::OnClose(bool isShutdown, std::any userData) {
    m_Slide.Kill();
    // A notice closed early must not fade on and answer after the form has gone.
    m_BlackBgSequence.Kill();
    // Frees whatever the callbacks captured; Answer therefore works on a copy.
    m_Params = {};
    UGuiForm::OnClose(isShutdown, userData);
}

void LevelTipsForm::InitLevelTipsForm(int id) {
    // For example, 100001 is looked up as a tip, 1003 as a level, which may gather several rows.
    m_TipsInfo = id >= TipsInfo::FirstTipsId ? TipsInfo::GetTipsInfoByTipsId(id) : TipsInfo::GetTipsInfoByLevelId(id);
    switch (m_TipsInfo.TipsType) {
        case TipsType::WordTips:
            return ShowWordPage();
        case TipsType::SpritesTips:
            return ShowSpritesPage();
        case TipsType::BlackBackgroundTips:
        case TipsType::WarningTips:
            return ShowNotice();
        case TipsType::None:
            return;
    }
}

// The user data takes the place of {0} in the prompt. Without prompts, value(0) gives an empty
// text instead of failing.
QString LevelTipsForm::FirstPrompt() const { return Format(m_TipsInfo.Prompts.value(0), m_Params.CustomUserData); }

// The callback may open the next tip, which closes this one.
void LevelTipsForm::Answer(Callback LevelTipsParams::*callback) {
    // Copied first because OnClose empties m_Params, and with it the callback that is still to be
    // called.
    const LevelTipsParams params = m_Params;
    Close();
    if (params.*callback) (params.*callback)(params.CustomUserData);
}

// ---- Questions and help ----

void LevelTipsForm::ShowWordPage() {
    m_SecondaryPanel->SetActive(true);
    m_SpritesPanel->SetActive(false);
    m_TitleText->SetText(Text("20058"));
    m_WordText->SetText(FirstPrompt());
    EnableOrDisableButtons();
}

void LevelTipsForm::ShowSpritesPage() {
    m_SecondaryPanel->SetActive(true);
    m_SpritesPanel->SetActive(true);
    m_TitleText->SetText(Text("20053"));
    m_WordText->SetText({});
    const int count = int(m_TipsInfo.PictureNames.size());
    const std::vector<Widget*>& pages = m_LevelTipsItemParent->SetCount(count);
    // One point for each page; the arrows later take the number of pages from these points.
    m_PointsParent->SetCount(count);
    for (int i = 0; i < count; ++i) {
        // The pages lie side by side, the third at x = 1200, and the parent moves to bring one
        // into view.
        pages[i]->SetAnchoredPosition({i * PageWidth, 0});
        pages[i]->Find<RawImage>("m_TipBackground")->SetImage(LoadPicture(m_TipsInfo.PictureNames[i]));
        // Too few prompts are logged, but the page stays: value(i) leaves its text empty.
        if (i >= m_TipsInfo.Prompts.size()) {
            Log::Error(Format("当前下标值{0}不满足提示长度{1}!", i, m_TipsInfo.Prompts.size()));
        }
        pages[i]->Find<Label>("m_TipText")->SetText(m_TipsInfo.Prompts.value(i));
    }
    // The list may still stand where the last tip was left, so it goes back to the first page
    // without a slide.
    m_LevelTipsItemParent->SetAnchoredPosition({0, 0});
    m_TipsItemsIndex = 0;
    UpdateLeftAndRightButtonInteractable();
    EnableOrDisableButtons();
}

void LevelTipsForm::TurnPage(int pages) {
    // The index stops at both ends, so a turn beyond the last page stays there.
    m_TipsItemsIndex = std::clamp(m_TipsItemsIndex + pages, 0, m_LevelTipsItemParent->Count() - 1);
    UpdateLeftAndRightButtonInteractable();
    m_Slide.Kill();
    // Starts from where the list is now, not from a page's edge, so a second click during a slide
    // goes on smoothly. The goal comes from the index: page 2 lies at -1200.
    m_Slide = Tween::Value(m_LevelTipsItemParent->AnchoredPosition(), QPointF(-PageWidth * m_TipsItemsIndex, 0), 0.35f,
                           [this](QPointF place) { m_LevelTipsItemParent->SetAnchoredPosition(place); })
                  .SetEase(Ease::OutExpo)
                  .SetTarget(m_LevelTipsItemParent);
}

void LevelTipsForm::UpdateLeftAndRightButtonInteractable() {
    const std::vector<Widget*>& points = m_PointsParent->Rows();
    for (int i = 0; i < int(points.size()); ++i) points[i]->Set("current", i == m_TipsItemsIndex);
    Find<Button>("m_LeftPageButton")->SetInteractable(m_TipsItemsIndex > 0);
    // With three pages the right arrow works at index 0 and 1; at 2 the test is 3 < 3, and it is
    // off.
    Find<Button>("m_RightPageButton")->SetInteractable(m_TipsItemsIndex + 1 < int(points.size()));
}

void LevelTipsForm::EnableOrDisableButtons() {
    const ButtonType type = m_TipsInfo.ButtonType;
    // None leaves the three buttons as they are.
    if (type == ButtonType::None) return;
    auto* confirm = Find<Button>("m_ConfirmButton");
    auto* cancel = Find<Button>("m_CancelButton");
    confirm->SetActive(type != ButtonType::Understood);
    cancel->SetActive(type != ButtonType::Understood);
    Find<Button>("m_UnderstoodButton")->SetActive(type == ButtonType::Understood);
    // Confirm and Cancel show the same two buttons and differ only in their sides: Confirm has the
    // confirm button on the left, Cancel has it on the right.
    confirm->SetAnchoredPosition(type == ButtonType::Cancel ? RightButton : LeftButton);
    cancel->SetAnchoredPosition(type == ButtonType::Cancel ? LeftButton : RightButton);
}

// ---- Notices ----

void LevelTipsForm::ShowNotice() {
    m_BlackBackgroundPanel->SetActive(true);
    m_BlackBackground->Set("warning", m_TipsInfo.TipsType == TipsType::WarningTips);
    Find<Label>("m_GameTipsText")->SetText(FirstPrompt());
    // The last notice ended 350 higher, where its rise left it.
    m_BlackBackground->SetAnchoredPosition({0, 0});
    const auto fade = [this](float alpha) { m_BlackBackground->SetAlpha(alpha); };
    const auto rise = [this](float y) { m_BlackBackground->SetAnchoredPosition({0, y}); };
    // Invisible at once, so the notice can't flash up before the first step of the fade.
    fade(0);
    // Half a second to appear, three to read, then 0.3 to fade while rising: 3.8 seconds until the
    // answer.
    m_BlackBgSequence = Sequence::Create()
                            .Append(Tween::Value(0.f, 1.f, 0.5f, fade))
                            .AppendInterval(3)
                            .Append(Tween::Value(1.f, 0.f, 0.3f, fade))
                            .Join(Tween::Value(0.f, 350.f, 0.3f, rise));
    m_BlackBgSequence.SetTarget(m_BlackBackground).OnComplete([this] { Answer(&LevelTipsParams::OnBlackBgComplete); });
}
