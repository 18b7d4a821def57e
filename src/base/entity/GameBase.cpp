#include "base/entity/GameBase.h"

#include "base/entity/EntityManager.h"
#include "base/GameEntry.h"
#include "engine/data/Log.h"
#include "engine/data/TextFormat.h"

void GameBase::Initialize() {
    GameEntry::Event().Subscribe(this, &GameBase::OnShowEntitySuccess);
    GameEntry::Event().Subscribe(this, &GameBase::OnShowEntityFailure);
    GameOver = false;
}

void GameBase::Shutdown() {
    GameEntry::Event().Unsubscribe(this, &GameBase::OnShowEntitySuccess);
    GameEntry::Event().Unsubscribe(this, &GameBase::OnShowEntityFailure);
}

void GameBase::OnShowEntitySuccess(const EventSender&, const ShowEntitySuccessEventArgs&) {}

void GameBase::OnShowEntityFailure(const EventSender&, const ShowEntityFailureEventArgs& e) {
    Log::Warning(Format("Show entity failure with error message '{0}'.", e.ErrorMessage));
}
