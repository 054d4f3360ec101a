#pragma once

#include <filesystem>
#include <optional>
#include <string>
#include <string_view>

#include "engine/data/FileHandle.h"

namespace engine {

enum class Root {
    Shipped,
    Data,
    Cache,  // files that may be deleted between two runs
};

enum class Readers { All, Owner };

// To check, copy, move or delete files or to create folders, use std::filesystem.
class Files {
public:
    static Files& Get();

    // Locks the data folder, and throws an Error if another run uses it. Deletes files from the cache that weren't used
    // for a month.
    Files(std::filesystem::path shipped, std::filesystem::path data, std::filesystem::path cache);

    // Adds a name to the folder's path. The name may come from a server: if it leads out of the folder, this throws.
    std::filesystem::path Path(Root root, std::string_view name = {}) const;
    // For names that come from outside: throws if the name could lead out of its folder, such as "../save".
    static void CheckName(std::string_view name);

    // Returns nothing if there is no such file, and throws if the file can't be read. This function and those below can
    // be called from any thread.
    static std::optional<std::string> Read(const std::filesystem::path& file);

    // Replaces a file so that it always has either its old content or the new one, even after a crash. beside: what is
    // added to the name of the temporary file. This waits for the disk, which can take 30 ms on a phone, so write once
    // for a save and not for each coin.
    static void Replace(const std::filesystem::path& file, std::string_view bytes, std::string_view beside = ".tmp",
                        Readers readers = Readers::All);
    // Replaces a file that the game can do without: if the disk is full, for example, this only logs a warning. Returns
    // false if the old file is unchanged.
    static bool TryReplace(const std::filesystem::path& file, std::string_view bytes, Readers readers = Readers::All);

private:
    std::filesystem::path shipped, data, cache;
    FileHandle lock;
};

}  // namespace engine
