#include "engine/data/CrashFile.h"

#include <array>
#include <cstring>
#include <execinfo.h>
#include <fcntl.h>
#include <signal.h>
#include <unistd.h>

namespace engine {

namespace {

struct Watched {
    int signal;
    const char* name;
    struct sigaction before;
};
std::array<Watched, 5> watched{{{SIGSEGV, "SIGSEGV\n", {}},
                                {SIGABRT, "SIGABRT\n", {}},
                                {SIGBUS, "SIGBUS\n", {}},
                                {SIGFPE, "SIGFPE\n", {}},
                                {SIGILL, "SIGILL\n", {}}}};
int openFile = -1;
std::array<char, 1 << 16> ownStack;  // the crash may be an overflow of the ordinary stack

// The memory may be in any state, so this function must neither allocate nor lock anything.
void WriteCrash(int signal, siginfo_t* info, void*) {
    for (Watched& one : watched) {
        if (one.signal == signal && write(openFile, one.name, std::strlen(one.name)) < 0)
            openFile = -1;
        sigaction(one.signal, &one.before, nullptr);
    }
    std::array<void*, 64> calls;
    backtrace_symbols_fd(calls.data(), backtrace(calls.data(), calls.size()), openFile);
    // The previous handlers are back and must get the signal, too. A faulty instruction runs again and causes it anew,
    // but a signal that a program has sent, for example with abort(), must be raised again.
    if (info->si_code <= 0)
        raise(signal);
}

}  // namespace

CrashFile::CrashFile(const std::filesystem::path& file) : handle(file, O_RDWR | O_CREAT) {
    std::array<char, 1 << 14> text;
    if (const ssize_t size = read(handle.Number(), text.data(), text.size()); size > 0)
        last.assign(text.data(), size);
    if (ftruncate(handle.Number(), 0) == 0)
        lseek(handle.Number(), 0, SEEK_SET);
    openFile = handle.Number();

    void* first;
    backtrace(&first, 1);  // loads the library that it needs, because there may be no memory for that during a crash
    const stack_t stack{ownStack.data(), 0, ownStack.size()};
    sigaltstack(&stack, nullptr);
    struct sigaction action {};
    action.sa_sigaction = WriteCrash;
    action.sa_flags = SA_SIGINFO | SA_ONSTACK;
    for (Watched& one : watched)
        sigaction(one.signal, &action, &one.before);
}

CrashFile::~CrashFile() {
    for (const Watched& one : watched)
        sigaction(one.signal, &one.before, nullptr);
    openFile = -1;
}

}  // namespace engine
