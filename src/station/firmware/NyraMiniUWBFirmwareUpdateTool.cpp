#include "station/firmware/NyraMiniUWBFirmwareUpdateTool.h"

#include "station/firmware/FlightCommand.h"
#include "station/firmware/UWBScrambling.h"

#include <algorithm>
#include <numeric>
#include <QtEndian>

namespace {

constexpr quint16 FirstDevice = 0, LastDevice = 100;
constexpr int CommandLength = 62, HeadLength = 55, ChunkLength = 512;  // without the sum

template <class T>
void Put(QByteArray& frame, int offset, T value) {
    qToLittleEndian(value, frame.data() + offset);
}

void AppendSum(QByteArray& frame) {
    const auto add = [](quint16 sum, char byte) { return quint16(sum + quint8(byte)); };
    const quint16 sum = std::accumulate(frame.cbegin(), frame.cend(), quint16(0), add);
    frame.resize(frame.size() + 2);
    Put(frame, frame.size() - 2, sum);
}

// What command and data begin with: for whom it is, and which version it will be.
QByteArray Head(const char* kind, int length, NyraMiniUWBFirmwareUpdateTool::Target target, quint8 content) {
    using Target = NyraMiniUWBFirmwareUpdateTool::Target;
    constexpr quint8 Tag = 1, Station = 2;
    QByteArray head = QByteArray(kind).leftJustified(length, '\0');
    Put<quint8>(head, 20, target == Target::Tags ? Tag : Station);
    Put<quint8>(head, 21, content);
    Put(head, 22, FirstDevice);
    Put(head, 24, LastDevice);
    Put<quint8>(head, 29, target == Target::SelfStation);
    return head;
}

void PutVersion(QByteArray& head, int offset, UWBFirmwareFile::Version version) {
    Put(head, offset, version.major);
    Put(head, offset + 1, version.minor);
}

// The frames of one part of an image.
void AppendFrames(std::vector<QByteArray>& frames, QByteArray head, const QByteArray& part, bool isScrambled) {
    Put(head, 42, quint32(part.size()));
    for (int offset = 0; offset < part.size(); offset += ChunkLength) {
        const QByteArray chunk = part.mid(offset, ChunkLength);
        Put(head, 47, quint32(offset));
        Put(head, 51, quint16(chunk.size()));
        QByteArray frame = head + chunk;
        if (isScrambled) UWBScrambling::ScrambleFrame(frame, HeadLength);
        AppendSum(frame);
        frames.push_back(frame);
    }
}

}  // namespace

void NyraMiniUWBFirmwareUpdateTool::UpdateOnlyNew(Target target, UpdateType updateType) {
    Prepared prepared{.command = Head("<OTA>[UPDATA]", CommandLength, target, updateType)};
    PutVersion(prepared.command, 27, m_File.bootloaderVersion);
    PutVersion(prepared.command, 30, m_File.appVersion);
    Put<quint8>(prepared.command, 46, m_Downgrade);
    AppendSum(prepared.command);

    const auto append = [&](UpdateType kind, const UWBFirmwareFile::Image& image, UWBFirmwareFile::Version version) {
        if (!(updateType & kind) || !image.IsWhole()) return;
        QByteArray head = Head("<OTA>[data]", HeadLength, target, kind);
        PutVersion(head, 27, version);
        for (quint8 part = 0; part < std::size(image.parts); ++part) {
            Put(head, 26, part);
            AppendFrames(prepared.frames, head, image.parts[part], target == Target::SelfStation);
        }
    };
    append(Boot, m_File.bootload, m_File.bootloaderVersion);
    append(App, target == Target::Tags ? m_File.appTag : m_File.appAnchor, m_File.appVersion);
    m_Targets[size_t(target)] = std::move(prepared);
}

const NyraMiniUWBFirmwareUpdateTool::Prepared* NyraMiniUWBFirmwareUpdateTool::Current() const {
    const auto current = std::ranges::find_if(m_Targets, [](const auto& target) { return target.has_value(); });
    return current == m_Targets.end() ? nullptr : &**current;
}

void NyraMiniUWBFirmwareUpdateTool::SendUpdateCmdAsync() const {
    constexpr quint16 CommandIndex = 0xFFFF;
    if (const Prepared* current = Current())
        m_Sender(FlightCommand::SendDataNewFirm(FlightCommand::SEND_UWB, CommandIndex, current->command));
}

bool NyraMiniUWBFirmwareUpdateTool::SendFirmIndex(int index) const {
    constexpr quint16 LastIndex = 0xFFFE;
    if (index >= FrameCount()) return false;
    const bool isLast = index == FrameCount() - 1;
    m_Sender(FlightCommand::SendDataNewFirm(FlightCommand::SEND_UWB, isLast ? LastIndex : quint16(index),
                                            Current()->frames[index]));
    return true;
}

int NyraMiniUWBFirmwareUpdateTool::FrameCount() const {
    const Prepared* current = Current();
    return current ? int(current->frames.size()) : 0;
}

void NyraMiniUWBFirmwareUpdateTool::UpdateFinishOne() {
    const auto current = std::ranges::find_if(m_Targets, [](const auto& target) { return target.has_value(); });
    if (current != m_Targets.end()) current->reset();
}
