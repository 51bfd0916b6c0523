/*
 * Runs small shell scripts as the partner process and checks what they receive, what becomes of
 * their exit code and how a SIGTERM sent to the service reaches them.
 */
#include "tools/GameService/Matches/Partner.h"

#include "Core/Io/Files.h"
#include "tests/Core/Io/TempFolder.h"

#include <csignal>
#include <unistd.h>

namespace Tools::GameService {

int RunScript(const std::string& script) {
    BlockEndSignals();
    return RunPartner({"sh", "-c", script}, "http://127.0.0.1:81");
}

TEST(PartnerTest, KnowsTheServiceAndItsExitCodeIsTheServices) {
    EXPECT_EQ(RunScript("test $MURBLE_SERVICE = http://127.0.0.1:81 && exit 3"), 3);
    EXPECT_EQ(RunPartner({"/there/is/no/such/program"}, ""), 127);
    // dup returns a descriptor without close-on-exec, so the script would find it unless
    // RunPartner kept it back.
    const int open = dup(STDERR_FILENO);
    EXPECT_EQ(RunScript(fmt::format("test ! -e /proc/self/fd/{}", open)), 0)
        << "it inherits what the service has open";
    close(open);
}

TEST(PartnerTest, EndsWithTheService) {
    const Core::TempFolder folder;
    const Core::Files files(folder.Path);
    std::jthread impatient([&] {
        while (!files.Exists("runs")) std::this_thread::sleep_for(std::chrono::milliseconds(1));
        kill(getpid(), SIGTERM);
    });
    // The trap is set before the file runs appears, so the signal can't end the shell without it.
    // Exit code 5 shows that RunPartner waited for the trap.
    EXPECT_EQ(RunScript("trap 'touch " + folder.Path.string() + "/ended; exit 5' TERM; touch " +
                        folder.Path.string() + "/runs; while true; do sleep 0.01; done"),
              5);
    EXPECT_TRUE(files.Exists("ended"));
}

} // namespace Tools::GameService
