#pragma once

#include <cstddef>
#include <filesystem>
#include <string>

#include "engine/data/FileHandle.h"
#include "engine/data/Log.h"

namespace engine {

// Writes the log to a file such as log.txt, and keeps that of the last run as log.old.txt.
class LogFile {
public:
    explicit LogFile(const std::filesystem::path& file, std::size_t most = 4 << 20);

private:
    void Write(const std::string& line);
    void DropOlderHalf();

    const std::size_t most;
    std::size_t size = 0;
    FileHandle handle;
    LogListener listener;  // must be the last member, because it uses the others
};

}  // namespace engine
