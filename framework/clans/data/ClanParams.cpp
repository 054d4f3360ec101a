#include "framework/clans/data/ClanParams.h"

#include "engine/base/Text.h"

namespace framework {

std::string BattleDefaults::GetAdditionalString(const std::string& key, const std::string& otherwise) const {
    const auto found = additionalInfo.find(key);
    return found == additionalInfo.end() ? otherwise : found->second;
}

float BattleDefaults::GetAdditionalFloat(const std::string& key, float otherwise) const {
    return engine::ToNumber<float>(GetAdditionalString(key)).value_or(otherwise);
}

}  // namespace framework
