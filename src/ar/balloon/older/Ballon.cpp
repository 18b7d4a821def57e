#include "ar/balloon/older/Ballon.h"

#include "ar/balloon/older/ARBallonGame.h"
#include "ar/balloon/props/ARBalloonInit.h"
#include "base/GameEntry.h"
#include "base/localization/Text.h"
#include "engine/scene/Collider.h"
#include "engine/scene/Look.h"
#include "engine/scene/SceneManager.h"
#include "engine/scene/TemplateValues.h"

static constexpr float SecondsOfABurst = 2;

static void Paint(const Node& ballon, int colorId, int score) {
    auto* look = ballon.GetInChildren<Look>();
    look->GetMaterial().SetColor("_BaseColor", ARBalloonInit::ColorOf(colorId));
    look->SetValue("score", score);
}

void Ballon::Read(const OrderedJson& values) { ReadValues(values, {{"burst", &m_Burst}}); }

void Ballon::InitBallon(ARBallonGame& gameParent, int colorId, int score) {
    m_GameParent = gameParent;
    m_TargetColorId = colorId;
    m_HitScore = score;
    Paint(GetNode(), colorId, score);
}

void Ballon::OnContactEnter(Collider& other) {
    if (!other.GetNode().Get<ARBullet>()) return;  // two that rise one after the other may touch
    GetNode().Get<Collider>()->SetEnabled(false);
    if (m_GameParent) m_GameParent->AddScoreQueue(m_TargetColorId, m_HitScore);
    GetNode().GetInChildren<Look>()->GetNode().SetActive(false);
    GameEntry::Scene().GetTemplates().Instantiate(m_Burst, GetNode());
    Start([](Ballon& self) -> Routine {
        co_await Seconds(SecondsOfABurst);
        self.GetNode().Destroy();
    }(*this));
}

void BalloonScore::OnStart() {
    static constexpr int ColorIds[] = {2, 0, 1};
    QRandomGenerator& random = *QRandomGenerator::global();
    Paint(GetNode(), ColorIds[random.bounded(3)], ARBalloonInit::randomScoreGenerate(random.bounded(100)));
}

void ARBullet::OnContactEnter(Collider&) { GetNode().Destroy(); }

void InitGameNoShow::OnStart() { GetNode().Get<Look>()->SetValue("text", Text("22111")); }
