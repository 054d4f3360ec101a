/*
 * Checks values from a file and reports everything wrong with them in one exception. The checks
 * only note a fault and carry on, so the caller must call Throw after the last one, or the faults
 * go unreported. FileError carries the faults both as a list and joined into its text.
 */
#pragma once

#include <cstddef>
#include <cstdint>
#include <string>
#include <utility>
#include <vector>

#include "engine/base/Error.h"

namespace engine {

class FileError : public Error {
public:
    // The base class is initialised before the member, so Joined reads the list before it is moved
    // away.
    explicit FileError(std::vector<std::string> faults) : Error(Joined(faults)), faults(std::move(faults)) {}

    const std::vector<std::string> faults;

private:
    static std::string Joined(const std::vector<std::string>& faults) {
        std::string all;
        for (const std::string& fault : faults)
            all += (all.empty() ? "" : "; ") + fault;
        return all;
    }
};

// Collects what is wrong with a file, such as "data.castle_craft: expected 1 or more, found 0".
class Faults {
public:
    void Say(const std::string& field, const std::string& expected, const std::string& found) {
        all.push_back(field + ": expected " + expected + ", found " + found);
    }
    // Both limits are allowed. Within("size", 12, 1, 10) notes "size: expected 1 to 10, found 12".
    void Within(const std::string& field, std::int64_t value, std::int64_t least, std::int64_t most) {
        if (value < least || value > most)
            Say(field, std::to_string(least) + " to " + std::to_string(most), std::to_string(value));
    }
    void AtLeast(const std::string& field, std::int64_t value, std::int64_t least) {
        if (value < least)
            Say(field, std::to_string(least) + " or more", std::to_string(value));
    }
    template <class T>
    void NotEmpty(const std::string& field, const std::vector<T>& list) {
        if (list.empty())
            Say(field, "at least one", "none");
    }
    // Does nothing if no fault was noted. The exception gets a copy, so the list stays and a
    // second call would throw again.
    void Throw() const {
        if (!all.empty())
            throw FileError(all);
    }

    // Names one element of a list for use as a field: At("waves", 2) gives "waves[2]".
    static std::string At(const std::string& list, std::size_t index) {
        return list + "[" + std::to_string(index) + "]";
    }

private:
    std::vector<std::string> all;
};

}  // namespace engine
