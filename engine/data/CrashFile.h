#pragma once

#include <filesystem>
#include <string>

#include "engine/data/FileHandle.h"

namespace engine {

// While this object exists, a crash writes its signal and the call stack to the file, and the next run can read them
// there. A process can have only one CrashFile at a time.
class CrashFile {
public:
    explicit CrashFile(const std::filesystem::path& file);
    CrashFile(const CrashFile&) = delete;
    CrashFile& operator=(const CrashFile&) = delete;
    ~CrashFile();

    const std::string& LastCrash() const { return last; }

private:
    FileHandle handle;
    std::string last;
};

}  // namespace engine
