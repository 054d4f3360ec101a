#pragma once

#include <filesystem>
#include <optional>
#include <string>
#include <string_view>

#include "engine/data/FileHandle.h"

namespace engine {

enum class Root {
    Shipped,  // the folder content/, which is read only
    Data,     // the player's data
    Cache,    // files that may be deleted between two runs
};

enum class Readers { All, Owner };  // who may read a new file, if the system supports that

// The folders that a program uses. To check, copy, move or delete files or to create folders, use std::filesystem.
class Files {
public:
    static Files& Get();

    // Locks the data folder, and throws an Error if another run uses it. Deletes files from the cache that weren't used
    // for a month.
    Files(std::filesystem::path shipped, std::filesystem::path data, std::filesystem::path cache);

    // Adds a name to the folder's path. The name may come from a server: if it leads out of the folder, this throws.
    std::filesystem::path Path(Root root, std::string_view name = {}) const;
    // Checks a name that comes from outside; throws an error that says what is wrong.
    static void CheckName(std::string_view name);

    // These functions can be called from any thread.
    // Returns a file's content; nothing if there is no such file.
    static std::optional<std::string> Read(const std::filesystem::path& file);

    // Replaces a file so that it always has either its old content or the new one, even after a crash. It writes to a
    // file with `beside` added to its name, and then renames that. This waits for the disk, which takes up to 30 ms on
    // a phone, so write once for a save and not for each coin.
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
