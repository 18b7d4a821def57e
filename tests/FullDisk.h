#pragma once

#include <sys/resource.h>
#include <csignal>

// While it lives, no file of this program gets longer than some bytes: writing more fails, as on a full disk.
class FullDisk {
public:
    explicit FullDisk(rlim_t bytes = 0) {
        getrlimit(RLIMIT_FSIZE, &m_Usual);
        const rlimit full{bytes, m_Usual.rlim_max};
        setrlimit(RLIMIT_FSIZE, &full);
    }
    ~FullDisk() {
        setrlimit(RLIMIT_FSIZE, &m_Usual);
        std::signal(SIGXFSZ, m_Handler);
    }
    FullDisk(const FullDisk&) = delete;

private:
    void (*const m_Handler)(int) = std::signal(SIGXFSZ, SIG_IGN);  // the system would end the program
    rlimit m_Usual{};
};
