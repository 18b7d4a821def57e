#include "ar/dodge/panels/DodgeRunPanel.h"

#include "ar/dodge/DodgeLevel.h"
#include "ar/dodge/panels/DodgeTargets.h"
#include "engine/data/TextFormat.h"
#include "engine/ui/Button.h"
#include "engine/ui/Label.h"
#include "engine/ui/Picture.h"

#include <algorithm>

static constexpr float SecondsOfAChange = 1;
static constexpr int FirstCombo = 10;
static constexpr int LargestCombo = 99;  // that the badge has room for

DodgeRunPanel::DodgeRunPanel(FormLogic& form)
    : Panel(form, *form.Root()->Find<Widget>("ARRun")),
      m_TimeText(Find<Label>("txt_time_countdown")),
      m_TotalScoreText(Find<Label>("txt_total_score")),
      m_AddScoreText(Find<Widget>("txt_add_score")),
      m_ReduceScoreText(Find<Widget>("txt_reduce_score")),
      m_DamageImage(Find<Picture>("m_DodgeDamageImage")),
      m_RageImage(Find<Picture>("Image_bigBoom")),
      m_BigBoomButton(Find<Button>("button_bigBoom")),
      m_Combo(Find<Widget>("Image_Combo")),
      m_ComboText(Find<Label>("m_ComboText")) {
    m_DamageImage->SetAlpha(0);
    OnDisable();
}

void DodgeRunPanel::OnDisable() {
    m_AddScoreText->SetActive(false);
    m_ReduceScoreText->SetActive(false);
    m_DamageTween.Complete();
}

void DodgeRunPanel::Refresh(const DodgeLevel& level, const DodgeScore& score, int remainTime) {
    m_TimeText->SetText(Format("{0:D}:{1:D}", remainTime / 60, remainTime % 60));
    m_TotalScoreText->SetText(QString::number(score.Points()));
    const bool isFull = score.Rage() >= DodgeScore::RageOfABoom;
    m_RageImage->SetFillAmount(std::min(1.f, float(score.Rage()) / DodgeScore::RageOfABoom));
    m_BigBoomButton->SetInteractable(isFull);
    if (std::exchange(m_ShownStars, score.Stars()) != score.Stars() || remainTime == DodgeLevel::RunSeconds)
        ShowDodgeTargets(Root(), level, score.Stars());
    if (std::exchange(m_ShownCombo, score.Combo()) != score.Combo()) ShowCombo(score.Combo());
}

void DodgeRunPanel::ShowCombo(int combo) {
    m_Combo->SetActive(combo >= FirstCombo);
    m_ComboText->SetText(QString::number(std::min(combo, LargestCombo)));
    m_ComboTween.Kill();
    m_ComboTween =
        Tween::Value(1.5f, 1.f, 0.3f, [this](float scale) { m_Combo->setScale(scale); }).SetEase(Ease::OutBack);
}

void DodgeRunPanel::ShowChange(DodgeScore::Change change) {
    if (change == DodgeScore::Change::None) return;
    const bool isUp = change == DodgeScore::Change::Up;
    m_AddScoreText->SetActive(isUp);
    m_ReduceScoreText->SetActive(!isUp);
    m_ChangeTween.Kill();
    m_ChangeTween = Tween::Delay(SecondsOfAChange).SetTarget(&Root()).OnComplete([this] {
        m_AddScoreText->SetActive(false);
        m_ReduceScoreText->SetActive(false);
    });
    if (isUp) return;
    m_DamageTween.Kill();
    m_DamageTween =
        Tween::Value(1.f, 0.f, 0.6f, [this](float alpha) { m_DamageImage->SetAlpha(alpha); }).SetTarget(&Root());
}
