#include "station/connection/StationWiFiForm.h"

#include "base/Deployment.h"
#include "base/GameEntry.h"
#include "base/localization/Text.h"
#include "base/tips/ShowTip.h"
#include "base/utility/WiFiUtility.h"
#include "engine/data/Log.h"
#include "engine/net/TcpClient.h"
#include "engine/ui/Button.h"
#include "engine/ui/InputField.h"
#include "engine/ui/Label.h"

void StationWiFiForm::OnInit(std::any userData) {
    UGuiForm::OnInit(userData);
    m_WiFiTexts = {Find<Label>("m_WiFi01Text"), Find<Label>("m_WiFi02Text")};
    m_ResetStationDialog = Find<Widget>("m_ResetStationDialog");
    m_RouterNameInputField = Find<InputField>("m_RouterNameInputField");
    m_RouterPasswordInputField = Find<InputField>("m_RouterPasswordInputField");
    m_ModifyButton = Find<Widget>("m_ModifyButton");
    OnClick("m_ReturnButton", [this] { Close(); });
    OnClick("m_WiFiButton", WiFiUtility::OpenWiFiSettings);
    OnClick("m_ResetStationButton", [this] { m_ResetStationDialog->SetActive(true); });
    OnClick("m_CloseResetStationDialogButton", [this] { m_ResetStationDialog->SetActive(false); });
    OnClick("m_ModifyButton", [this] { OnModifyButtonClickEvent(); });
}

void StationWiFiForm::OnOpen(std::any userData) {
    UGuiForm::OnOpen(userData);
    const auto examples = Deployment().exampleRouters;
    auto example = examples.begin();
    for (Label* text : m_WiFiTexts) {
        text->SetActive(example != examples.end());
        if (!text->Active()) continue;
        text->SetText(Text("63019", example->first, example->second));
        ++example;
    }
    m_ResetStationDialog->SetActive(false);
    ClearFields();
}

void StationWiFiForm::OnClose(bool isShutdown, std::any userData) {
    UGuiForm::OnClose(isShutdown, userData);
    ClearFields();
}

void StationWiFiForm::ClearFields() const {
    m_RouterNameInputField->SetText({});
    m_RouterPasswordInputField->SetText({});
}

void StationWiFiForm::OnUpdate(float elapseSeconds, float realElapseSeconds) {
    UGuiForm::OnUpdate(elapseSeconds, realElapseSeconds);
    m_ModifyButton->Set("busy", m_Sending.IsRunning());
}

// Runs free, so that who leaves the screen at once still gets it done, and learns how it went.
static Routine TcpSendData(QByteArray buffer) {
    constexpr quint16 port = 8889;
    const Answer<QString> fault;  // empty when all has gone out
    const auto tell = [&frame = GameEntry::Base(), fault](const QString& text) {
        frame.Post([fault, text] {
            if (!fault.HasCome()) fault(text);
        });
    };
    const TcpClient station(GameEntry::Network(), {QHostAddress(Deployment().stationAddress), port},
                            {.silence = std::chrono::seconds(10)});
    station.Send(buffer);
    station.Open({.OnSent = [tell] { tell(""); }, .OnClosed = tell});
    const QString text = co_await fault;
    station.Close();
    if (!text.isEmpty()) Log::Error(Format("修改WiFi名称和密码失败,{0}", text));
    ShowTip(text.isEmpty() ? "90029" : "90028");
}

void StationWiFiForm::OnModifyButtonClickEvent() {
    // Keyboards of phones put a space behind a word that they complete.
    const QString name = m_RouterNameInputField->Text().trimmed(), password = m_RouterPasswordInputField->Text();
    if (name.isEmpty() || password.isEmpty()) return ShowTip("90027");
    Log::Info("routerName=" + name);
    m_Sending = RunFree(TcpSendData(QString("\"ssid:%1,passwd:%2\"").arg(name, password).toUtf8()));
}
