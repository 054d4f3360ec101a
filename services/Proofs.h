#pragma once

#include <cstdint>
#include <string>
#include <unordered_set>

namespace services {

// Whoever has read along on the way may send the same once more, or later. Each proof counts once, and for a minute.
class Proofs {
public:
    // proof: "TIME-KEY", and right. Throws a Refusal. Nobody knows what was heard before `began`.
    void Take(const std::string& proof, std::int64_t now, std::int64_t began);

private:
    std::int64_t turned = 0;
    std::unordered_set<std::uint64_t> heard, before;  // the first half of each key
};

}  // namespace services
