#include "tests/moments/Moments.h"

#include <atomic>
#include <cerrno>
#include <dlfcn.h>
#include <fstream>
#include <functional>
#include <iterator>
#include <mutex>
#include <utility>

namespace fs = std::filesystem;

// The game saves files with the two functions below, on any thread. It could be killed before and after each call.
static std::recursive_mutex turn;  // held during each call, so that Stop waits for other threads
static std::function<void()> onFileCall;
static std::atomic<bool> isFull = false;

template <class Call>
static int Told(Call call) {
    const std::lock_guard lock(turn);
    // Cleared during the call, so that files which the callback itself saves aren't recorded.
    const auto tell = std::exchange(onFileCall, nullptr);
    if (tell)
        tell();
    const int result = call();
    if (tell)
        tell();
    onFileCall = tell;
    return result;
}

extern "C" int fsync(int file) {
    static const auto real = reinterpret_cast<int (*)(int)>(dlsym(RTLD_NEXT, "fsync"));
    if (isFull) {
        errno = ENOSPC;
        return -1;
    }
    return Told([&] { return real(file); });
}

extern "C" int rename(const char* from, const char* to) noexcept {
    static const auto real = reinterpret_cast<int (*)(const char*, const char*)>(dlsym(RTLD_NEXT, "rename"));
    return Told([&] { return real(from, to); });
}

namespace engine {

Moments::Moments(fs::path where, std::function<bool()> isTold) : folder(std::move(where)), isTold(std::move(isTold)) {
    const std::lock_guard lock(turn);
    Keep();
    onFileCall = [this] { Keep(); };
}

Moments::~Moments() { Stop(); }

void Moments::Stop() {
    const std::lock_guard lock(turn);
    if (std::exchange(onFileCall, nullptr))
        Keep();
}

void Moments::Keep() {
    std::string now;
    for (const fs::directory_entry& entry : fs::recursive_directory_iterator(folder))
        if (entry.is_regular_file()) {
            std::ifstream file(entry.path(), std::ios::binary);
            now += entry.path().string() + "\n" + std::string(std::istreambuf_iterator<char>(file), {});
        }
    if (!states.empty() && states.back() == now)
        return;
    fs::copy(folder, At(states.size()), fs::copy_options::recursive);
    states.push_back(std::move(now));
    told.push_back(!isTold || isTold());
}

void Moments::GoBackTo(std::size_t moment) const {
    fs::remove_all(folder);
    fs::copy(At(moment), folder, fs::copy_options::recursive);
}

FullDisk::FullDisk() { isFull = true; }
FullDisk::~FullDisk() { isFull = false; }

}  // namespace engine
