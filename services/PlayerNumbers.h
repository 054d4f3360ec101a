#pragma once

#include <cstdint>
#include <filesystem>

namespace services {

// Counts the numbers that players have been given, in a file beside the database. The count also grows with the clock.
// So no number is given twice, even if all players are lost or an older copy is restored.
class PlayerNumbers {
public:
    explicit PlayerNumbers(const std::filesystem::path& folder);  // without a folder, the count isn't stored

    std::int64_t Next(std::int64_t count, std::int64_t now);  // count: the database's own count. now: Unix seconds.
    bool HaveBegun() const { return noted > 0; }
    // Call this for a copy of the folder: the copy then skips the numbers that the original still gives.
    void LeapAhead(std::int64_t now);

private:
    void Note(std::int64_t count);

    const std::filesystem::path file;
    std::int64_t noted = 0;  // above all counts that Next() has returned, unless the file couldn't be written
    bool isFirst = true;
};

}  // namespace services
