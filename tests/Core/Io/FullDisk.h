#pragma once

#include <csignal>
#include <sys/resource.h>

namespace Core {

/// As long as it is there, no file takes anything in.
class FullDisk {
public:
    FullDisk() {
        getrlimit(RLIMIT_FSIZE, &_before);
        const rlimit none = {.rlim_cur = 0, .rlim_max = _before.rlim_max};
        setrlimit(RLIMIT_FSIZE, &none);
    }
    ~FullDisk() {
        setrlimit(RLIMIT_FSIZE, &_before);
        std::signal(SIGXFSZ, _handler);
    }
    FullDisk(const FullDisk&) = delete;
    FullDisk& operator=(const FullDisk&) = delete;

private:
    rlimit _before = {};
    void (*_handler)(int) = std::signal(SIGXFSZ, SIG_IGN);
};

} // namespace Core
