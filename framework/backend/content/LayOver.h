#pragma once

#include <algorithm>
#include <vector>

namespace framework {

// Adds the shipped records whose `id` the newer ones lack, so that everything that players own keeps working.
template <class Record, class Id>
void LayOver(std::vector<Record>& newer, const std::vector<Record>& shipped, Id Record::*id) {
    for (const Record& one : shipped)
        if (std::ranges::find(newer, one.*id, id) == newer.end())
            newer.push_back(one);
}

}  // namespace framework
