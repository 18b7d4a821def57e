#include "piloting/settings/CustomStickPanel.h"

#include "base/forms/Ask.h"
#include "base/forms/UIExtension.h"
#include "base/GameEntry.h"
#include "base/localization/Text.h"
#include "base/tips/ShowTip.h"
#include "cloud/ExternalDataComponent.h"

CustomStickPanel::CustomStickPanel(FormLogic& form)
    : Panel(form, *form.Root()->Find<Widget>("m_CustomStickPanel")),
      m_LeftLookUpOrDownBgRect(Find<Widget>("m_LeftLookUpOrDownBgRect")),
      m_RightLookUpOrDownBgRect(Find<Widget>("m_RightLookUpOrDownBgRect")),
      m_LeftFireButtonRect(Find<Widget>("m_LeftFireButtonRect")),
      m_RightFireButtonRect(Find<Widget>("m_RightFireButtonRect")),
      m_LeftStickRect(Find<Widget>("m_LeftStickRect")),
      m_RightStickRect(Find<Widget>("m_RightStickRect")) {
    OnClick("m_CancelButton", [this] { OnCancelButtonClickEvent(); });
    OnClick("m_ResetButton", [this] { OnResetButtonClickEvent(); });
    OnClick("m_SaveButton", [this] { OnSaveButtonClickEvent(); });
}

void CustomStickPanel::Initialize() {
    SetActive(true);
    Place(GameEntry::ExternalData().CustomSettings());
}

void CustomStickPanel::Place(const CustomSettings& places) {
    const auto place = [](Widget* control, qint16 x, qint16 y) { control->SetAnchoredPosition(QPointF(x, y)); };
    place(m_LeftLookUpOrDownBgRect, places.LeftLookAnchoredPositionX, places.LeftLookAnchoredPositionY);
    place(m_RightLookUpOrDownBgRect, places.RightLookAnchoredPositionX, places.RightLookAnchoredPositionY);
    place(m_LeftFireButtonRect, places.LeftFireAnchoredPositionX, places.LeftFireAnchoredPositionY);
    place(m_RightFireButtonRect, places.RightFireAnchoredPositionX, places.RightFireAnchoredPositionY);
    place(m_LeftStickRect, places.LeftStickAnchoredPositionX, places.LeftStickAnchoredPositionY);
    place(m_RightStickRect, places.RightStickAnchoredPositionX, places.RightStickAnchoredPositionY);
}

void CustomStickPanel::OnCancelButtonClickEvent() {
    UIExtension::OpenDialog({.Mode = 2,
                             .Message = Text("90042"),
                             .ConfirmText = Text("30222"),
                             .OnClickConfirm = [this](const QString&) { OnSaveButtonClickEvent(); },
                             .OnClickCancel = [this](const QString&) { Shutdown(); }});
}

void CustomStickPanel::OnResetButtonClickEvent() {
    Ask("", "90043", [this] { Place({}); });
}

void CustomStickPanel::OnSaveButtonClickEvent() {
    const bool isSaved = GameEntry::ExternalData().OverWriteCustomSettings(
        m_LeftLookUpOrDownBgRect->AnchoredPosition(), m_RightLookUpOrDownBgRect->AnchoredPosition(),
        m_LeftFireButtonRect->AnchoredPosition(), m_RightFireButtonRect->AnchoredPosition(),
        m_LeftStickRect->AnchoredPosition(), m_RightStickRect->AnchoredPosition());
    isSaved ? Shutdown() : ShowTip("10039");
}
