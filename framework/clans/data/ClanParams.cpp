#include "framework/clans/data/ClanParams.h"

#include "engine/base/Error.h"
#include "engine/base/Text.h"
#include "foundation/DateUtils.h"

namespace framework {

void ClanParams::Check() const {
    constexpr std::int64_t shortest = 60, longest = foundation::DateUtils::SecondsInWeek;
    if (warehouse.blockRequestInterval > longest || globalChat.sendMessageInterval > longest)
        throw engine::Error("block_request_interval, send_message_interval: expected at most a week");
    if (perksStorage.validateInterval < shortest)
        throw engine::Error("perks.validate_interval: expected at least a minute");
}

std::string BattleDefaults::GetAdditionalString(const std::string& key, const std::string& otherwise) const {
    const auto found = additionalInfo.find(key);
    return found == additionalInfo.end() ? otherwise : found->second;
}

float BattleDefaults::GetAdditionalFloat(const std::string& key, float otherwise) const {
    return engine::ToNumber<float>(GetAdditionalString(key)).value_or(otherwise);
}

}  // namespace framework
