/*
 * Opens the common form and then the one that belongs to the game in the settings. Shutdown lists
 * the forms of both games, so it needn't know which of them was opened.
 */
#include "ar/menu/ARGame.h"

#include "base/entity/ARGameMode.h"
#include "base/forms/UGuiForm.h"
#include "base/forms/UIExtension.h"
#include "base/GameEntry.h"

void ARGame::Initialize() {
    GameBase::Initialize();
    UIExtension::OpenUIForm(UIFormId::ARForm);
    const ARGameMode game = GameEntry::Setting().Get(CurrentARGame);
    if (game == ARGameMode::BalloonGame) UIExtension::OpenUIForm(UIFormId::ARBalloonForm);
    if (game == ARGameMode::DodgeGame) UIExtension::OpenUIForm(UIFormId::ARAvoidingForm);
}

void ARGame::Shutdown() {
    GameBase::Shutdown();
    UIExtension::CloseUIForms({UIFormId::ARBalloonForm, UIFormId::ARAvoidingForm, UIFormId::ARForm});
}
