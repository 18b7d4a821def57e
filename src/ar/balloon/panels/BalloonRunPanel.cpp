#include "ar/balloon/panels/BalloonRunPanel.h"

#include "ar/balloon/BalloonPoints.h"
#include "ar/balloon/panels/BalloonTargets.h"
#include "engine/data/TextFormat.h"
#include "engine/ui/Label.h"

static constexpr float SecondsOfAScore = 1;
static constexpr float SecondsToGrow = 0.25f;

BalloonRunPanel::BalloonRunPanel(FormLogic& form)
    : Panel(form, *form.Root()->Find<Widget>("ARRun")),
      m_TimeText(Find<Label>("txt_time_countdown")),
      m_TotalScoreText(Find<Label>("txt_total_score")),
      m_AddScoreText(Find<Label>("txt_add_score")) {
    OnDisable();
}

void BalloonRunPanel::OnDisable() { m_AddScoreText->SetActive(false); }

void BalloonRunPanel::Refresh(const BalloonPoints& points, int remainTime) {
    ShowTime(remainTime);
    ShowBalloonTargets(Root(), points);
    m_TotalScoreText->SetText(QString::number(points.Total()));
}

void BalloonRunPanel::ShowTime(int remainTime) {
    m_TimeText->SetText(Format("{0:D}:{1:D}", remainTime / 60, remainTime % 60));
}

void BalloonRunPanel::ShowAddScore(int score) {
    m_AddScoreText->SetText(Format("+{0}", score));
    m_AddScoreText->SetActive(true);
    m_Hiding.Kill();
    m_Hiding =
        Tween::Delay(SecondsOfAScore).SetTarget(&Root()).OnComplete([this] { m_AddScoreText->SetActive(false); });
    m_Growing.Kill();
    m_Growing = Tween::Value(0.3f, 1.f, SecondsToGrow, [this](float scale) { m_AddScoreText->setScale(scale); })
                    .SetEase(Ease::OutBack)
                    .SetTarget(&Root());
}
