#pragma once

#include <algorithm>
#include <string>
#include <vector>

namespace framework {

class FallbackOffer {
public:
    std::string OfferId;
    // The reasons for which this offer replaces another one that can't start; empty or "Any": for any reason.
    std::vector<std::string> Reasons;

    bool IsAnyReason() const { return Reasons.empty() || (Reasons.size() == 1 && Reasons.front() == "Any"); }
    bool ContainsReason(const std::string& reason) const {
        return std::find(Reasons.begin(), Reasons.end(), reason) != Reasons.end();
    }
};

}  // namespace framework
