#pragma once

#include <cstdint>
#include <string>
#include <unordered_set>

namespace services {

// Remembers the signatures of requests, because somebody who reads the traffic could send a request again. Each
// signature is accepted once, and only for a minute.
class Proofs {
public:
    // proof: "TIME-KEY"; the caller has checked the signature. began: when the services started; what was sent earlier
    // is refused, because nobody remembers it. Throws a Refusal.
    void Take(const std::string& proof, std::int64_t now, std::int64_t began);

private:
    std::int64_t turned = 0;
    // The first halves of the signatures' keys: those heard since `turned`, and those of the period before it.
    std::unordered_set<std::uint64_t> heard, before;
};

}  // namespace services
