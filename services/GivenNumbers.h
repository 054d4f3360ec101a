#pragma once

#include <cstdint>
#include <filesystem>

namespace services {

// How many numbers players have been given. It stands beside the database, and the clock counts, too: none is given
// twice, though all players are lost, or those of an older copy come back.
class GivenNumbers {
public:
    explicit GivenNumbers(const std::filesystem::path& folder);  // empty: it is not kept

    std::int64_t Next(std::int64_t count, std::int64_t now);  // count: what the database thinks; now: Unix seconds
    bool HaveBegun() const { return noted > 0; }              // somebody has one
    void LeapAhead(std::int64_t now);                         // in a copy: many may come until it is needed

private:
    void Note(std::int64_t count);

    const std::filesystem::path file;
    std::int64_t noted = 0;  // no more have been given before
    bool isFirst = true;
};

}  // namespace services
