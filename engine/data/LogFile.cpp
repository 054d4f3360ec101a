/*
 * Keeps the log file below about `most` bytes. `size` counts the bytes written, and when the next
 * line would reach the limit, the older half is dropped first.
 */
#include "engine/data/LogFile.h"

#include <fcntl.h>
#include <system_error>
#include <unistd.h>

namespace engine {

namespace fs = std::filesystem;

namespace {

FileHandle Begin(const fs::path& file) {
    std::error_code ignored;
    fs::path old = file;
    fs::rename(file, old.replace_extension(".old" + file.extension().string()), ignored);
    // DropOlderHalf reads the file back, which needs O_RDWR. With O_APPEND, writing goes on at the
    // new end after the file was cut.
    return FileHandle(file, O_RDWR | O_CREAT | O_TRUNC | O_APPEND);
}

}  // namespace

LogFile::LogFile(const fs::path& file, std::size_t most)
    : most(most), handle(Begin(file)), listener([this](LogLevel, const std::string& line) { Write(line); }) {}

// Writes at once and without a buffer, so that the last lines before a crash are saved.
void LogFile::Write(const std::string& line) {
    if (size + line.size() >= most)
        DropOlderHalf();
    size += line.size() + 1;
    handle.Write(line + "\n");
}

void LogFile::DropOlderHalf() {
    std::string newer(size, '\0');
    const ssize_t read = pread(handle.Number(), newer.data(), size, 0);
    newer.resize(read > 0 ? read : 0);
    // Cuts after the first line break past the middle, so the file begins with a whole line.
    newer.erase(0, newer.find('\n', newer.size() / 2) + 1);
    if (ftruncate(handle.Number(), 0) == 0)
        handle.Write(newer);
    size = newer.size();
}

}  // namespace engine
