#include "station/firmware/StationUpgrade.h"

#include "engine/data/Log.h"
#include "engine/data/TextFormat.h"
#include "link/message/MavlinkPayloads.h"
#include "station/packets/StationParse.h"
#include "station/server/UwbServer.h"

#include <QCryptographicHash>
#include <QFile>

using Target = NyraMiniUWBFirmwareUpdateTool::Target;

static constexpr double StepSeconds = 1, FrameSeconds = 0.1;

static UWBFirmwareFile Read(const QString& filePath, const QString& md5) {
    QFile file(filePath);
    if (!file.open(QFile::ReadOnly)) throw std::runtime_error(file.errorString().toStdString());
    const QByteArray bytes = file.readAll();
    const QByteArray hash = QCryptographicHash::hash(bytes, QCryptographicHash::Md5).toHex();
    if (md5.compare(QLatin1String(hash), Qt::CaseInsensitive) != 0)
        throw std::runtime_error("it isn't what was loaded");
    UWBFirmwareFile firmware = UWBFirmwareFile::ReadInfo(bytes);
    if (!firmware.appAnchor.IsWhole()) throw std::runtime_error("it has nothing for stations");
    return firmware;
}

bool StationUpgrade::SendUpgradeStation(const QString& filePath, const QString& md5, bool downgrade) {
    if (m_Status.state == StationUpgradeStatus::Running) return false;
    try {
        // Once the stations are in data mode it is too late to find a fault in the file.
        Start(Run(Read(filePath, md5), downgrade));
    } catch (const std::exception& fault) {
        Log::Error(Format("The station firmware '{0}' can't be used: {1}", filePath, fault.what()));
        m_Status = {StationUpgradeStatus::BadFile};
    }
    return true;
}

bool StationUpgrade::IsStationOnline() const { return m_Server.UwbState() == UwbServerState::Connected; }

Routine StationUpgrade::Run(UWBFirmwareFile file, bool downgrade) {
    m_Status = {StationUpgradeStatus::Running};
    m_Step = 1;
    Log::Info(Format("开始升级基站固件! {0:HH:mm:ss:fff}", QDateTime::currentDateTime()));
    NyraMiniUWBFirmwareUpdateTool tool(std::move(file), downgrade,
                                       [this](const QByteArray& frame) { m_Server.SendBytes(frame, false); });
    const bool isSent = co_await FirstOf(Send(tool), Until([this] { return !IsStationOnline(); })) == 0;
    if (!isSent) {
        // Whenever it comes back: nothing but this, or it would wait for the rest of a firmware.
        m_Server.ClearQueue();
        m_Server.SendBytes(StationMessage::GeneratorSwitchStationMode(StationMessage::StationMode::Positioning));
        Log::Error("The stations went away during their update");
    }
    m_Status.state = isSent ? StationUpgradeStatus::Succeeded : StationUpgradeStatus::StationLost;
}

Routine StationUpgrade::Send(NyraMiniUWBFirmwareUpdateTool& tool) {
    m_Server.SendBytes(StationMessage::GeneratorStationUpgradeState(0), false);
    LogStep("切换基站状态!");
    co_await RealSeconds(StepSeconds);
    LogStep("切换至数传模式!");
    m_Server.SendBytes(StationMessage::GeneratorSwitchStationMode(StationMessage::StationMode::DataTransfer));
    co_await RealSeconds(StepSeconds);

    tool.UpdateOnlyNew(Target::OtherStations, NyraMiniUWBFirmwareUpdateTool::App);
    m_SentFrames = 0;
    m_AllFrames = 2 * tool.FrameCount();
    LogStep("更新其他基站固件，发启动升级的指令，然后等待1秒!");
    co_await SendTarget(tool);
    tool.UpdateFinishOne();
    tool.UpdateOnlyNew(Target::SelfStation, NyraMiniUWBFirmwareUpdateTool::App);
    LogStep("更新自己基站固件，发启动升级的指令，然后等待1秒!");
    co_await SendTarget(tool);

    LogStep("切换回定位模式!");
    co_await m_Server.WaitSendBytes(
        StationMessage::GeneratorSwitchStationMode(StationMessage::StationMode::Positioning));
    Log::Info(Format("升级基站固件完成! {0:HH:mm:ss:fff}", QDateTime::currentDateTime()));
}

Routine StationUpgrade::SendTarget(const NyraMiniUWBFirmwareUpdateTool& tool) {
    tool.SendUpdateCmdAsync();
    co_await RealSeconds(StepSeconds);
    LogStep("前面的包发送完成，到下一个开始发送，中继间隔是20ms，WIFI间隔100ms!");
    for (int index = 0; tool.SendFirmIndex(index); ++index) {
        m_Status.progress = float(++m_SentFrames) / float(m_AllFrames);
        co_await RealSeconds(FrameSeconds);
    }
}

Routine StationUpgrade::UpgradeStation(float& result) {
    Start(SendConsoleMessages());
    std::optional<mavlink_console_t> answer;
    co_await m_Server.WaitMsg(answer);
    result = 1;
}

Routine StationUpgrade::SendConsoleMessages() {
    for (int i = 0; i < 3; ++i) {
        m_Server.SendBytes(StationParse::StructToBytes(mavlink_console_t()), false);
        co_await RealSeconds(FrameSeconds);
    }
}

void StationUpgrade::LogStep(const QString& step) {
    Log::Info(Format("升级基站固件第{0}步: {1} {2:HH:mm:ss:fff}", m_Step++, step, QDateTime::currentDateTime()));
}
