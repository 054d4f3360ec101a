#pragma once

#include <filesystem>
#include <optional>
#include <string>
#include <string_view>

#include "engine/data/FileHandle.h"

namespace engine {

enum class Root {
    Shipped,  // content/, read only
    Data,     // the player's folder
    Cache,    // what may vanish between two runs
};

enum class Readers { All, Owner };  // who may read a new file, as far as the system lets them

// The folders of one run. For what is not here (exists, copy, move, delete, make folders) use std::filesystem.
class Files {
public:
    static Files& Get();

    // Locks the data folder: a second run there ends with an Error. Deletes what nobody touched in the cache for a
    // month.
    Files(std::filesystem::path shipped, std::filesystem::path data, std::filesystem::path cache);

    // Joins any name, also one from a server, and refuses those that lead elsewhere.
    std::filesystem::path Path(Root root, std::string_view name = {}) const;
    static void CheckName(std::string_view name);  // throws what is wrong with a name from outside

    // Any thread may call these.
    static std::optional<std::string> Read(const std::filesystem::path& file);  // nothing when there is no such file

    // The old file or the new one, never half. Writes to the file's name plus `beside`, then renames.
    // It waits for the disk, up to 30 ms on a phone: write once for a save, not once for each coin.
    static void Replace(const std::filesystem::path& file, std::string_view bytes, std::string_view beside = ".tmp",
                        Readers readers = Readers::All);
    // For what the run can do without: a full disk is a line in the log. False: the old file is as it was.
    static bool TryReplace(const std::filesystem::path& file, std::string_view bytes, Readers readers = Readers::All);

private:
    std::filesystem::path shipped, data, cache;
    FileHandle lock;
};

}  // namespace engine
