/*
 * Runs another program beside the service and binds their lives together. BlockEndSignals comes
 * before the other two, since both fetch their signals with sigwait, which needs them blocked.
 * RunPartner forks by way of Start, then sleeps until the child ends or somebody asks this process
 * to end, and passes that wish on.
 */
#include "tools/GameService/Matches/Partner.h"

#include "Core/Base/Error.h"

#include <csignal>
#include <linux/close_range.h>
#include <sys/prctl.h>
#include <sys/wait.h>
#include <unistd.h>

namespace Tools::GameService {

namespace {

constexpr int MissingProgram = 127; // as shells say it
constexpr timespec Patience = {.tv_sec = 5};

sigset_t Signals(std::initializer_list<int> signals) {
    sigset_t set;
    sigemptyset(&set);
    for (const int signal : signals) sigaddset(&set, signal);
    return set;
}

pid_t Start(std::vector<std::string> program) {
    std::vector<char*> arguments;
    for (auto& argument : program) arguments.push_back(argument.data());
    arguments.push_back(nullptr);
    const pid_t parent = getpid();
    const pid_t child = fork();
    if (child != 0) return child;
    // Tied to the thread that forked: when that ends, the child gets SIGTERM. The check after it
    // covers a parent that ended between fork and this call, for whom no signal would come.
    prctl(PR_SET_PDEATHSIG, SIGTERM);
    if (getppid() != parent) _exit(MissingProgram); // it had ended before
    // Blocked signals stay blocked across fork and exec, so without this the program wouldn't
    // notice a SIGTERM.
    const auto all = Signals({SIGINT, SIGTERM, SIGCHLD});
    sigprocmask(SIG_UNBLOCK, &all, nullptr);
    close_range(STDERR_FILENO + 1, ~0U, CLOSE_RANGE_CLOEXEC); // the service's sockets
    execvp(arguments[0], arguments.data());
    constexpr std::string_view complaint = "the program can't be started\n";
    [[maybe_unused]] const auto written = write(STDERR_FILENO, complaint.data(), complaint.size());
    _exit(MissingProgram);
}

} // namespace

void BlockEndSignals() {
    const auto signals = Signals({SIGINT, SIGTERM, SIGCHLD});
    pthread_sigmask(SIG_BLOCK, &signals, nullptr);
}

void AwaitEndSignal() {
    const auto signals = Signals({SIGINT, SIGTERM});
    int signal = 0;
    sigwait(&signals, &signal);
}

int RunPartner(std::vector<std::string> program, const std::string& serviceAddress) {
    if (program.empty()) Core::Fail(Core::ErrorKind::Argument, "no program is named");
    setenv("MURBLE_SERVICE", serviceAddress.c_str(), true);
    const pid_t child = Start(std::move(program));
    if (child < 0) Core::Fail(Core::ErrorKind::InvalidOperation, "no process can be started");

    const auto signals = Signals({SIGINT, SIGTERM, SIGCHLD});
    const auto ended = Signals({SIGCHLD});
    int status = 0;
    // SIGCHLD merely wakes the loop, and waitpid decides. As the signal is blocked, an end between
    // the two calls stays pending and isn't missed.
    while (waitpid(child, &status, WNOHANG) == 0) {
        int signal = 0;
        sigwait(&signals, &signal);
        if (signal == SIGCHLD) continue;
        kill(child, SIGTERM);
        if (sigtimedwait(&ended, nullptr, &Patience) < 0) kill(child, SIGKILL);
        waitpid(child, &status, 0);
        break;
    }
    // As shells do it: a child killed by SIGKILL, which is 9, gives 137.
    return WIFEXITED(status) ? WEXITSTATUS(status) : 128 + WTERMSIG(status);
}

} // namespace Tools::GameService
