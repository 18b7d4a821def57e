#pragma once
#include <cstdint>

// What a drone says about a file, in `target_info` of FILE_RESPONSE_INFO: first to the header that announces it, then
// to the content.
enum class FileHeadsResponse : uint8_t {
    SendContent = 2,
    AlreadyHere = 3,  // by its MD5; there is nothing to send
    NoReceiver = 4,   // it can't take the connection
    DanceFileIsOpen = 5,
};
enum class FileContentResponse : uint8_t {
    TransferError = 0,
    WrongSize = 1,
    WrongMD5 = 2,
    Received = 3,
    NoReceiver = 4,
};
