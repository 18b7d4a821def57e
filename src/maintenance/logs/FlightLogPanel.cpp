#include "maintenance/logs/FlightLogPanel.h"

#include "base/GameEntry.h"
#include "base/tips/ShowTip.h"
#include "base/utility/FolderUtility.h"
#include "cloud/ExternalDataComponent.h"
#include "engine/data/Log.h"
#include "engine/data/PlainFileName.h"
#include "engine/device/Device.h"
#include "engine/net/WebRequests.h"
#include "engine/ui/Button.h"
#include "engine/ui/Label.h"
#include "link/command/HttpAddresses.h"
#include "link/DroneManager.h"

#include <QFile>

FlightLogPanel::FlightLogPanel(FormLogic& form)
    : Panel(form, *form.Root()->Find<Widget>("m_FlightLogPanel")),
      m_Logs(*Find<ScrollView>("m_FlightLogScrollView"),
             [this](Widget& cell, const LogInfo& log) { ShowLog(cell, log); }) {
    m_Downloads.onEnded.ListenTo([this](const QString& filePath) { OnDownloadEnded(filePath); });
}

void FlightLogPanel::InitFlightLogItems() {
    m_Request.Stop();
    m_Logs.Show({}, true);
    m_Drone = ChosenDrone();
    const auto plane = m_Drone.Link();
    ShowNotice(plane ? "" : "12311");
    if (plane) m_Request = Start(LoadFlightLogs(plane->IPAddressString()));
}

Routine FlightLogPanel::LoadFlightLogs(QString droneAddress) {
    const Answer<HttpReply> answer;
    GameEntry::WebRequest().Send({.url = CommunicationMgr::HTTP::LogJsonAddress(droneAddress)}, answer);
    const HttpReply reply = co_await answer;
    UpdateFlightLogInfoList(reply.body, droneAddress);
}

void FlightLogPanel::UpdateFlightLogInfoList(const QByteArray& body, const QString& droneAddress) {
    if (body.isEmpty()) return ShowNotice("12311");
    std::vector<LogInfo> logs;
    try {
        for (const LogInfo& log : FromJsonText<LogInfoList>(body).loglist) {
            const bool canBeKept = !log.name.isEmpty() && IsPlainFileName(LocalName(log));
            if (canBeKept) logs.push_back(log.ConvertLogInfo(droneAddress));
        }
    } catch (const JsonError& error) {
        Log::Error(Format("The list of flight logs can't be read: {0}", QString::fromUtf8(error.what())));
        return ShowNotice("12316");
    }
    if (logs.empty()) return ShowNotice("12317");
    std::ranges::stable_sort(logs, std::greater(), &LogInfo::date);
    ShowNotice("");
    m_Logs.Show(std::move(logs), true);
}

void FlightLogPanel::ShowNotice(const QString& tips) { Root().Set("notice", tips); }

QString FlightLogPanel::LogFolder() { return GameEntry::ExternalData().UserFolder() + "/log/"; }

void FlightLogPanel::ShowLog(Widget& cell, const LogInfo& log) {
    cell.Find<Label>("m_LogNameText")->SetText(log.name);
    cell.Find<Label>("m_LogDateTimeText")->SetText(log.date + "    " + log.size);
    const QString path = LogFolder() + LocalName(log);
    cell.Set("downloadMode", int(m_Downloads.StateOf(path)));
    cell.Find<Button>("m_BackgroundButton")->onClick.ListenTo([] {
        Device::Current().OpenFolder(FolderUtility::SharedPath(LogFolder()));
    });
    cell.Find<Button>("m_DownloadButton")->onClick.ListenTo([this, url = log.PathUrl, path] {
        m_Downloads.Start(url, path);
        m_Logs.RefreshScrollViewData();
    });
}

void FlightLogPanel::OnDownloadEnded(const QString& filePath) {
    if (!QFile::exists(filePath)) {
        ShowTip("10039");
    } else if (Device::Current().Info().kind == DeviceKind::Android) {
        FolderUtility::RefreshMedia(filePath);
    }
    m_Logs.RefreshScrollViewData();
}
