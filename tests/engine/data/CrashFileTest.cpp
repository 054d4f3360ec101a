/*
 * Crashes a child process in several ways and checks that a later CrashFile on the same path tells
 * which signal ended it. The child sets up its own CrashFile before it crashes; the parent waits
 * for its end and then reads the file twice, as the text is handed out once.
 */
#include <cstdlib>
#include <exception>
#include <fcntl.h>
#include <gtest/gtest.h>
#include <sys/resource.h>
#include <sys/wait.h>
#include <unistd.h>

#include "engine/data/CrashFile.h"
#include "engine/data/TempFolder.h"

namespace engine {
namespace {

// Uses up the stack: each level holds 256 ints and still has to add its own after the call
// returns, so its frame can't be given up early.
int Deeper(volatile int* above) {
    volatile int here[256];
    here[0] = *above + 1;
    return here[0] > 0 ? Deeper(here) + here[0] : 0;
}

TEST(CrashFileTest, TheNextRunReadsTheLastCrash) {
    const struct {
        const char* signal;
        void (*crash)();
    } cases[] = {
        {"SIGSEGV", [] { *reinterpret_cast<volatile int*>(0x1000) = 1; }},
        {"SIGSEGV",
         [] {
             volatile int top = 0;
             Deeper(&top);
         }},
        {"SIGABRT", [] { std::abort(); }},
        {"SIGABRT", [] { std::terminate(); }},
        {"SIGFPE", [] { raise(SIGFPE); }},
    };
    const TempFolder folder;
    const std::filesystem::path file = folder.Path() / "crash.txt";
    for (const auto& c : cases) {
        const pid_t game = fork();
        if (game == 0) {
            const rlimit none{0, 0};
            setrlimit(RLIMIT_CORE, &none);
            dup2(open("/dev/null", O_WRONLY), STDERR_FILENO);
            const CrashFile crashes(file);
            c.crash();
            // Reached if the crash did not end the child. The parent then sees exit code 0 and
            // fails the test.
            _exit(0);
        }
        int status = 0;
        waitpid(game, &status, 0);
        EXPECT_FALSE(WIFEXITED(status) && WEXITSTATUS(status) == 0) << "it still ends as a crash";

        const std::string text = CrashFile(file).LastCrash();
        EXPECT_EQ(text.substr(0, text.find('\n')), c.signal);
        EXPECT_GT(std::count(text.begin(), text.end(), '\n'), 3) << text;
        EXPECT_EQ(CrashFile(file).LastCrash(), "") << "it is told once";
    }
}

}  // namespace
}  // namespace engine
