#include "ar/dodge/panels/DodgeResultPanel.h"

#include "ar/dodge/DodgeLevel.h"
#include "ar/dodge/panels/DodgeTargets.h"
#include "engine/data/TextFormat.h"
#include "engine/ui/Label.h"

// In the order in which they pop in.
static constexpr const char* Stars[] = {"StarCenterBackground", "StarLeftBackground", "StarRightBackground"};
static constexpr float SecondsBetweenStars = 0.2f;

DodgeResultPanel::DodgeResultPanel(FormLogic& form)
    : Panel(form, *form.Root()->Find<Widget>("AREnd")), m_StarSequence(Sequence::Create()) {}

static void PopIn(const Sequence& sequence, float atSeconds, Widget* star) {
    const auto scale = [star](float value) { star->setScale(value); };
    star->setScale(0);
    sequence.Insert(atSeconds, Tween::Value(0.f, 1.2f, 0.3f, scale));
    sequence.Insert(atSeconds + 0.3f, Tween::Value(1.2f, 1.f, 0.2f, scale));
}

void DodgeResultPanel::Show(const Result& result) {
    const int stars = result.level.Stars(result.collected);
    m_StarSequence.Kill();
    m_StarSequence = Sequence::Create();
    for (int i = 0; i < int(std::size(Stars)); ++i) {
        auto* star = Find<Widget>(Stars[i]);
        star->SetActive(i < stars);
        if (i < stars) PopIn(m_StarSequence, float(i) * SecondsBetweenStars, star);
        Find<Widget>(Format("endRewardScore_txt{0}", i))->SetActive(i < stars);
    }
    m_StarSequence.SetTarget(&Root());
    ShowDodgeTargets(Root(), result.level, result.collected);
    Find<Label>("end_reward_score_txt")->SetText(stars > 0 ? Format("+{0}", result.bonus) : QString());
    Find<Label>("txt_final_score")->SetText(QString::number(result.points));
    Find<Widget>("History_txt")->SetActive(result.isRecord);
    Root().Set("isComplete", result.isComplete);
}
