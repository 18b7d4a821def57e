/*
 * Translates form ids into the asset names and groups of the form table and hands the work to the
 * form manager. Finding, checking and closing by id all go through the same table row, so an id
 * without a row counts as a form that isn't there. Dialogs take the same path, except while the
 * application state wants native ones. Fades are routines that other code starts and that advance
 * once per frame.
 */
#include "base/forms/UIExtension.h"

#include "base/assets/AssetUtility.h"
#include "base/forms/UGuiForm.h"
#include "base/forms/UGuiFormHelper.h"
#include "base/GameEntry.h"
#include "base/states/ApplicationState.h"
#include "base/tables/DRUIForm.h"
#include "engine/data/DataTable.h"
#include "engine/data/Log.h"
#include "engine/data/TextFormat.h"
#include "engine/frame/StateMachine.h"
#include "engine/ui/FormManager.h"

#include <algorithm>
#include <cmath>

static const DRUIForm* Row(UIFormId id) { return GameEntry::DataTable().GetDataRow<DRUIForm>(int(id)); }

std::optional<int> UIExtension::OpenUIForm(UIFormId uiFormId, std::any userData) {
    const DRUIForm* row = Row(uiFormId);
    if (!row) {
        Log::Warning(Format("Can not load UI form '{0}' from data table.", int(uiFormId)));
        return {};
    }
    const QString assetName = AssetUtility::GetUIFormAsset(row->AssetName);
    FormManager& forms = GameEntry::UI();
    // A form that is still loading counts too, so a second request during the load opens no second
    // instance.
    if (!row->AllowMultiInstance && (forms.IsLoadingUIForm(assetName) || forms.HasUIForm(assetName))) return {};
    const int serialId = forms.OpenUIForm(assetName, row->UIGroupName, row->PauseCoveredUIForm, std::move(userData));
    // The manager's 0 means that nothing was opened.
    return serialId ? std::optional(serialId) : std::nullopt;
}

bool UIExtension::HasUIForm(UIFormId uiFormId, const QString& uiGroupName) {
    return GetUIForm(uiFormId, uiGroupName) != nullptr;
}

UGuiForm* UIExtension::GetUIForm(UIFormId uiFormId, const QString& uiGroupName) {
    const DRUIForm* row = Row(uiFormId);
    if (!row) return nullptr;
    // The cast is unchecked: forms opened through this table have to derive from UGuiForm.
    return static_cast<UGuiForm*>(GameEntry::UI().GetUIForm(AssetUtility::GetUIFormAsset(row->AssetName), uiGroupName));
}

bool UIExtension::IsBuilt(UIFormId uiFormId) {
    const DRUIForm* row = Row(uiFormId);
    return row && GameEntry::FormHelper().IsRegistered(row->AssetName);
}

bool UIExtension::IsOpenAndVisible(UIFormId uiFormId) {
    const UGuiForm* form = GetUIForm(uiFormId);
    return form && form->Visible();
}

void UIExtension::CloseUIForm(UGuiForm* uiForm) { GameEntry::UI().CloseUIForm(uiForm); }

void UIExtension::CloseUIForms(std::initializer_list<UIFormId> uiFormIds) {
    for (const UIFormId id : uiFormIds) {
        if (IsOpenAndVisible(id)) GetUIForm(id)->Close();
    }
}

void UIExtension::OpenDialog(const DialogParams& dialogParams) {
    const ApplicationState* state = ApplicationState::Current();
    if (!state || !state->UseNativeDialog()) {
        OpenUIForm(UIFormId::DialogForm, dialogParams);
    } else if (dialogParams.OnClickConfirm) {
        // Runs before OpenDialog returns, so callers must be ready for it. OnClickCancel and
        // OnClickClose are not called on this path.
        dialogParams.OnClickConfirm(dialogParams.UserData);
    }
}

Routine UIExtension::FadeToAlpha(Widget* widget, float alpha, float duration) {
    // Starting from the present alpha lets a new fade take over from a stopped one without a jump.
    const float originalAlpha = widget->Alpha();
    for (float time = 0; time < duration;) {
        time += GameEntry::Base().Time().realDeltaTime;
        // From 0 to 1 in 0.15 s with frames of 0.05 s, the alpha goes to about 0.33, 0.67 and 1;
        // the clamp keeps a long last frame from overshooting.
        widget->SetAlpha(std::lerp(originalAlpha, alpha, std::clamp(time / duration, 0.f, 1.f)));
        co_await EndOfFrame();
    }
    // Needed for a duration of 0, which skips the loop.
    widget->SetAlpha(alpha);
    widget->setEnabled(alpha > 0);
}
