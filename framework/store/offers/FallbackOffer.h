#pragma once

#include <algorithm>
#include <string>
#include <vector>

namespace framework {

// Which offer to try when another one cannot start.
class FallbackOffer {
public:
    std::string OfferId;
    std::vector<std::string> Reasons;  // for which it is meant

    bool IsAnyReason() const { return Reasons.empty() || (Reasons.size() == 1 && Reasons.front() == "Any"); }
    bool ContainsReason(const std::string& reason) const {
        return std::find(Reasons.begin(), Reasons.end(), reason) != Reasons.end();
    }
};

}  // namespace framework
