#include "maintenance/help/FeedbackPanel.h"

#include "base/GameEntry.h"
#include "base/utility/WiFiUtility.h"
#include "cloud/ExternalDataComponent.h"
#include "engine/data/Log.h"
#include "engine/device/Device.h"
#include "engine/ui/Button.h"
#include "engine/ui/InputField.h"
#include "engine/ui/Label.h"
#include "engine/ui/RawImage.h"
#include "engine/ui/Toggle.h"
#include "link/DroneManager.h"

#include <algorithm>
#include <QFileInfo>

FeedbackPanel::FeedbackPanel(FormLogic& form, Widget& root)
    : Panel(form, root),
      m_BugToggle(Find<Toggle>("m_BugToggle")),
      m_QuestionInputField(Find<InputField>("m_QuestionInputField")),
      m_SelectButton(Find<Widget>("m_SelectButton")),
      m_FlightLogText(Find<Label>("m_FlightLogText")),
      m_PictureButtons(root.FindAll<Widget>("m_PictureButtons")) {
    OnClick("m_SelectButton", [this] { OnSelectButtonClickEvent(); });
    for (int i = 0; i < int(m_PictureButtons.size()); ++i)
        OnClick("m_PictureButtons" + QString::number(i), [this, i] { OnPictureButtonClickEvent(i); });
    for (const char* button : {"m_CloseFeedbackButton", "m_SubmitButton"})
        OnClick(button, [this] { SetActive(false); });
}

void FeedbackPanel::OnEnable() {
    Clear();
    m_BugToggle->SetIsOn(true);
    m_QuestionInputField->SetText({});
}

void FeedbackPanel::Clear() {
    m_FlightLogFilePath.clear();
    m_FlightLogText->SetText({});
    m_CurrentPictureIndex = 0;
    for (Widget* button : m_PictureButtons) button->Find<RawImage>("m_Picture")->SetImage({});
}

void FeedbackPanel::OnUpdate(float, float) {
    for (int i = 0; i < int(m_PictureButtons.size()); ++i)
        m_PictureButtons[i]->SetInteractable(i <= m_CurrentPictureIndex);
    m_SelectButton->Set("linked", GameEntry::DroneMgr().LinkedPlane() != nullptr);
}

// Only a drone has logs: without one the user connects to it first.
void FeedbackPanel::OnSelectButtonClickEvent() {
    m_FlightLogFilePath.clear();
    m_FlightLogText->SetText({});
    if (!GameEntry::DroneMgr().LinkedPlane()) return WiFiUtility::OpenWiFiSettings();
    Device::Current().Pick({.title = "选择日志", .folder = GameEntry::ExternalData().UserFolder()},
                           m_Lifeline.Bind([this](const QStringList& files) {
                               m_FlightLogFilePath = files.value(0);
                               m_FlightLogText->SetText(QFileInfo(m_FlightLogFilePath).fileName());
                           }));
}

void FeedbackPanel::OnPictureButtonClickEvent(int index) {
    Device::Current().Pick(
        {.title = "选择图片", .filter = "*.jpg *.jpeg *.png", .folder = GameEntry::ExternalData().UserFolder()},
        m_Lifeline.Bind([this, index](const QStringList& files) {
            if (!files.isEmpty()) ShowPicture(index, files.first());
        }));
}

void FeedbackPanel::ShowPicture(int index, const QString& filePath) {
    const QImage picture(filePath);
    m_PictureButtons[index]
        ->Find<RawImage>("m_Picture")
        ->SetImage(picture.scaled(160, 160, Qt::IgnoreAspectRatio, Qt::SmoothTransformation));
    if (picture.isNull()) return Log::Error("The picture '" + filePath + "' can't be read.");
    m_CurrentPictureIndex = std::min(m_CurrentPictureIndex + 1, int(m_PictureButtons.size()) - 1);
}
