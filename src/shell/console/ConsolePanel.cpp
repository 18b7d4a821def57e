#include "shell/console/ConsolePanel.h"

#include "base/GameEntry.h"
#include "base/tips/ShowMessageMgr.h"
#include "base/tips/ShowTip.h"
#include "cloud/ExternalDataComponent.h"
#include "engine/data/CommitFile.h"
#include "engine/data/Log.h"
#include "engine/data/Settings.h"
#include "engine/data/TextFormat.h"
#include "engine/ui/InputField.h"
#include "engine/ui/Label.h"
#include "engine/ui/ScrollView.h"
#include "engine/ui/Toggle.h"
#include "link/DroneManager.h"
#include "station/StationModule.h"

#include <algorithm>
#include <QDir>
#include <QFileInfo>
#include <QSaveFile>

static const QString NoStation = "基站未连接";

static QStringList& Commands() { return GameEntry::DroneMgr().ConsoleCommands; }

ConsolePanel::ConsolePanel(FormLogic& form, Widget& root)
    : Panel(form, root),
      m_ConsoleInputField(Find<InputField>("m_ConsoleInputField")),
      m_CommandToggle(Find<Toggle>("m_CommandToggle")),
      m_FilghtLogGroup(Find<Widget>("m_FilghtLogGroup")),
      m_FlightLogScrollView(Find<ScrollView>("m_FlightLogScrollView")),
      m_FlightLogText(Find<Label>("m_FlightLogText")),
      m_StationInfoGroup(Find<Widget>("m_StationInfoGroup")),
      m_StationInfoText(Find<Label>("m_StationInfoText")) {
    m_ConsoleInputField->onEndEdit.ListenTo([this](const QString& text) { OnConsoleInputFieldEndEdit(text); });
    m_CommandToggle->onValueChanged.ListenTo([this](bool isOn) { OnCommandToggleValueChanged(isOn); });
    OnClick("m_MoveUpButton", [this] { OnMoveUpButtonClickEvent(); });
    OnClick("m_MoveDownButton", [this] { OnMoveDownButtonClickEvent(); });
    OnClick("m_SendButton", [this] { OnSendButtonClickEvent(); });
    OnClick("m_ClearFlightLogButton", [this] { OnClearFlightLogButtonClickEvent(); });
}

static QStringList ReadLines(const QString& path) {
    QFile file(path);
    if (!file.open(QFile::ReadOnly | QFile::Text)) return {};
    return QString::fromUtf8(file.readAll()).split('\n', Qt::SkipEmptyParts);
}

void ConsolePanel::InitConsolePanel() {
    m_StationCommand = GameEntry::Setting().GetBool("CommandToggleOn");
    m_CommandToggle->SetIsOn(m_StationCommand);
    ShowMode();
    ShowFlightLog();
    m_ConsoleCmdPath = GameEntry::ExternalData().UserFolder() + "/ConsoleCmd.txt";
    Commands() = ReadLines(m_ConsoleCmdPath);
    if (Commands().size() > m_MaxCache) Commands() = Commands().last(m_MaxCache);
    m_CurrentIndex = std::max(0, int(Commands().size()) - 1);
    ShowCurrentCommand();
}

void ConsolePanel::RefreshConsolePanel() {
    m_FlightLogScrollView->ScrollToEnd();
    ShowCurrentCommand();
}

void ConsolePanel::ShutdownConsolePanel() {
    m_ConsoleInputField->SetText({});
    m_CurrentIndex = 0;
    QDir().mkpath(QFileInfo(m_ConsoleCmdPath).path());
    QSaveFile file(m_ConsoleCmdPath);
    if (!file.open(QFile::WriteOnly) || !CommitFile(file, Commands().join('\n').toUtf8())) {
        Log::Warning("The console commands can not be saved: " + file.errorString());
    }
}

void ConsolePanel::OnUpdate(float, float) {
    if (GameEntry::DroneMgr().StatusTexts().FlightLogChanged) ShowFlightLog();
    if (!m_StationCommand) return;
    GameEntry::StationModule().CallStations();
    m_StationInfoText->SetText(StationInfo());
}

void ConsolePanel::ShowFlightLog() {
    DroneStatusTexts& texts = GameEntry::DroneMgr().StatusTexts();
    texts.FlightLogChanged = false;
    m_FlightLogText->SetText(texts.FlightLogStringBuilder);
    if (!m_FlightLogScrollView->IsMoving()) m_FlightLogScrollView->ScrollToEnd();  // else the user is reading
}

QString ConsolePanel::StationInfo() const {
    const auto& stations = GameEntry::StationModule().StationInfos();
    if (stations.empty()) return NoStation;
    QStringList lines;
    for (const auto& station : stations) {
        constexpr int Online = 0x80;
        lines += Format("{0}号基站: {1}", lines.size(), station.Status & Online ? "在线" : "掉线");
    }
    return lines.join('\n');
}

void ConsolePanel::OnConsoleInputFieldEndEdit(const QString& text) {
    if (text.isEmpty()) return;
    if (Commands().size() >= m_MaxCache) Commands().removeFirst();
    Commands() += text;
    m_CurrentIndex = int(Commands().size()) - 1;
}

void ConsolePanel::OnMoveUpButtonClickEvent() {
    m_CurrentIndex = std::max(0, m_CurrentIndex - 1);
    ShowCurrentCommand();
}

void ConsolePanel::OnMoveDownButtonClickEvent() {
    m_CurrentIndex = std::min(int(Commands().size()), m_CurrentIndex + 1);
    ShowCurrentCommand();
}

void ConsolePanel::ShowCurrentCommand() { m_ConsoleInputField->SetText(Commands().value(m_CurrentIndex)); }

void ConsolePanel::OnCommandToggleValueChanged(bool isOn) {
    m_StationCommand = isOn;
    GameEntry::Setting().SetBool("CommandToggleOn", isOn);
    ShowMode();
}

void ConsolePanel::ShowMode() {
    m_FilghtLogGroup->SetActive(!m_StationCommand);
    m_StationInfoGroup->SetActive(m_StationCommand);
}

void ConsolePanel::OnSendButtonClickEvent() {
    const QString command = m_ConsoleInputField->Text();
    if (command.isEmpty()) return GameEntry::ShowMessageMgr().ShowBlackTip("请输入控制台命令!");
    m_StationCommand ? SendToStation(command) : SendToDrone(command);
}

static void ShowSentTip() { GameEntry::ShowMessageMgr().ShowBlackTip("控制台命令已发送!"); }

void ConsolePanel::SendToDrone(const QString& command) {
    const auto drone = GameEntry::DroneMgr().LinkedPlane();
    if (!drone) return ShowTip("90020");
    drone->TCP_SendML(mavlink_console_t{.text = command.toUtf8()});
    ShowSentTip();
}

void ConsolePanel::SendToStation(const QString& command) {
    QByteArray bytes;
    for (const QString& piece : command.split(' ')) {
        bool isNumber = false;
        const uint value = piece.toUInt(&isNumber, 16);
        if (!isNumber || value > 0xff) return Log::Error(Format("'{0}' is no hexadecimal byte.", piece));
        bytes += char(value);
    }
    if (!GameEntry::StationModule().SendBytes(bytes)) return GameEntry::ShowMessageMgr().ShowBlackTip(NoStation);
    ShowSentTip();
}

void ConsolePanel::OnClearFlightLogButtonClickEvent() {
    GameEntry::DroneMgr().StatusTexts().FlightLogStringBuilder.clear();
    m_FlightLogScrollView->StopMovement();
    ShowFlightLog();
    m_FlightLogScrollView->ScrollToEnd();
}
