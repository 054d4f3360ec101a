#pragma once

#include <filesystem>
#include <string>

#include "engine/data/FileHandle.h"

namespace engine {

// While it lives, a crash writes its signal and the call stack into the file, which is open already: a crashing program
// can do little more. The next run finds the text there. One at a time in a process.
class CrashFile {
public:
    explicit CrashFile(const std::filesystem::path& file);
    CrashFile(const CrashFile&) = delete;
    CrashFile& operator=(const CrashFile&) = delete;
    ~CrashFile();

    const std::string& LastCrash() const { return last; }  // empty when the last run ended well

private:
    FileHandle handle;
    std::string last;
};

}  // namespace engine
