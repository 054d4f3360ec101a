/*
 * Owns a file descriptor and wraps the system calls on it. Failures come back as return values,
 * with the reason in errno.
 */
#include "engine/data/FileHandle.h"

#include <cerrno>
#include <fcntl.h>
#include <sys/file.h>
#include <system_error>
#include <unistd.h>

namespace engine {

FileHandle::FileHandle(const std::filesystem::path& file, int flags, int mode)
    : number(open(file.c_str(), flags | O_CLOEXEC, mode)) {}

FileHandle::~FileHandle() {
    if (IsOpen())
        close(number);
}

bool FileHandle::Write(std::string_view bytes) const { return WriteAll(number, bytes); }

// Without `wait`, a lock held elsewhere makes this false at once.
bool FileHandle::Lock(bool wait) const { return flock(number, LOCK_EX | (wait ? 0 : LOCK_NB)) == 0; }

bool WriteAll(int file, std::string_view bytes) {
    while (!bytes.empty()) {
        const ssize_t written = write(file, bytes.data(), bytes.size());
        // A signal can interrupt a write, and a write can take only a part: after 4 of 10 bytes,
        // the loop goes on with the other 6.
        if (written < 0 && errno != EINTR)
            return false;
        if (written > 0)
            bytes.remove_prefix(written);
    }
    return true;
}

std::string Reason() { return std::generic_category().message(errno); }

}  // namespace engine
