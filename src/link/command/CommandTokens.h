#pragma once
#include <atomic>
#include <cstdint>

namespace CommunicationMgr::MavLink {

// Number the commands, so that answers can be told apart: take the value with ++ behind it. Every command draws from
// them, on whatever thread it is made.
inline std::atomic<uint8_t> systemToken = 0;      // of PLANE_COMMAND and WIFI_SETS
inline std::atomic<uint16_t> formationToken = 0;  // of FORMATION_CMD

}  // namespace CommunicationMgr::MavLink
