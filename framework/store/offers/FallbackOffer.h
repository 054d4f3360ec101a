#pragma once

#include <algorithm>
#include <string>
#include <vector>

namespace framework {

// Names the offer to try when another one can't start.
class FallbackOffer {
public:
    std::string OfferId;
    // this offer is tried if the other one can't start for one of these reasons; empty: for any reason
    std::vector<std::string> Reasons;

    bool IsAnyReason() const { return Reasons.empty() || (Reasons.size() == 1 && Reasons.front() == "Any"); }
    bool ContainsReason(const std::string& reason) const {
        return std::find(Reasons.begin(), Reasons.end(), reason) != Reasons.end();
    }
};

}  // namespace framework
