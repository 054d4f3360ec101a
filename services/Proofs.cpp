#include "services/Proofs.h"

#include <utility>

#include "engine/base/Text.h"
#include "remote/Refusal.h"

namespace services {

void Proofs::Take(const std::string& proof, std::int64_t now, std::int64_t began) {
    constexpr std::int64_t patience = 60;  // seconds
    // Seconds by which a request's time may be ahead. If it were more, somebody could repeat the request after a
    // restart of the services.
    constexpr std::int64_t ahead = 2;
    constexpr int digits = 16, hexadecimal = 16;
    const std::size_t dash = proof.find('-');
    const std::int64_t time = engine::ToNumber<std::int64_t>(proof.substr(0, dash)).value_or(0);
    // If `began` is later than now, the services' clock has gone back since, and `began` proves nothing.
    const bool isOfLastRun = time < began && began <= now;
    if (time < now - patience || time > now + ahead || isOfLastRun)
        throw remote::Refusal{remote::wrongClock, std::to_string(now)};
    if (now - turned > 2 * patience || now < turned) {
        before = std::exchange(heard, {});
        turned = now;
    }
    const std::uint64_t key = std::stoull(proof.substr(dash + 1, digits), nullptr, hexadecimal);
    if (before.contains(key) || !heard.insert(key).second)
        throw remote::Refusal{remote::unknownEnd, "This request has already been received."};
}

}  // namespace services
