#pragma once
#include "station/firmware/UWBFirmwareFile.h"

#include <array>
#include <functional>
#include <optional>
#include <vector>

// Cuts a firmware into the frames that stations take, for one target after the other.
class NyraMiniUWBFirmwareUpdateTool {
public:
    enum class Target { Tags, OtherStations, SelfStation };  // the last is the one that the application is connected to
    enum UpdateType : quint8 { App = 1, Boot = 2, Both = App | Boot };
    using Sender = std::function<void(const QByteArray& frame)>;

    NyraMiniUWBFirmwareUpdateTool(UWBFirmwareFile file, bool downgrade, Sender sender)
        : m_File(std::move(file)), m_Downgrade(downgrade), m_Sender(std::move(sender)) {}

    void UpdateOnlyNew(Target target, UpdateType updateType);  // prepares a target

    // The current target is the first prepared one, in the order above.
    bool IsNeedUpdate() const { return Current(); }
    void SendUpdateCmdAsync() const;      // tells it what will come
    bool SendFirmIndex(int index) const;  // false: it has no such frame
    int FrameCount() const;
    void UpdateFinishOne();

private:
    struct Prepared {
        QByteArray command;
        std::vector<QByteArray> frames;
    };
    const Prepared* Current() const;

    const UWBFirmwareFile m_File;
    const bool m_Downgrade;
    const Sender m_Sender;
    std::array<std::optional<Prepared>, 3> m_Targets;
};
