#include "remote/Referrals.h"

#include "engine/data/Md5.h"
#include "engine/data/Secrets.h"

namespace remote {

std::string TakeReward::Signature() const {
    const std::string id = ids.empty() ? std::string() : ids.front();
    return engine::RequestKey(referrals.order, id + playerId, rand, engine::Secrets::Get().Of(referrals.name));
}

std::string TakeReward::KeyOf(int count) const {
    engine::Secrets& secrets = engine::Secrets::Get();
    return engine::Md5(rand + secrets.Of("referrals_claim") + playerId + std::to_string(count) +
                       secrets.Of(referrals.name));
}

}  // namespace remote
