#include "framework/clans/data/ClanParams.h"

#include <algorithm>

#include "engine/base/Faults.h"
#include "engine/base/Text.h"
#include "foundation/DateUtils.h"

namespace framework {

void ClanParams::Check() const {
    constexpr std::int64_t shortest = 60, longest = foundation::DateUtils::SecondsInWeek;
    engine::Faults faults;
    faults.Within("warehouse.block_request_interval", warehouse.blockRequestInterval, 0, longest);
    faults.Within("global_chat.send_message_interval", globalChat.sendMessageInterval, 0, longest);
    faults.AtLeast("perks.validate_interval", perksStorage.validateInterval, shortest);
    faults.Throw();
}

void ClanParams::LayOver(const ClanParams& shipped) {
    for (const BundleInfo& pack : shipped.stickerPacks)
        if (std::ranges::find(stickerPacks, pack.Path(), &BundleInfo::Path) == stickerPacks.end())
            stickerPacks.emplace_back(pack).IsOffered = false;
}

std::string BattleDefaults::GetAdditionalString(const std::string& key, const std::string& otherwise) const {
    const auto found = additionalInfo.find(key);
    return found == additionalInfo.end() ? otherwise : found->second;
}

float BattleDefaults::GetAdditionalFloat(const std::string& key, float otherwise) const {
    return engine::ToNumber<float>(GetAdditionalString(key)).value_or(otherwise);
}

}  // namespace framework
