/*
 * Holds how chests look and which texts they use, and finds the entry for a chest. A lookup by id
 * first asks the config for the chest's kind, then searches the entries by that kind.
 */
#include "game/data/chests/ChestsData.h"

#include "engine/base/Archive.h"
#include "engine/base/Error.h"
#include "game/common/P.h"
#include "game/data/Config.h"

namespace game {

void ChestData::Describe(engine::Archive& archive) {
    archive("type", type)("nameLocalizationKey", nameLocalizationKey)("descLocalizationKey", descLocalizationKey)(
        "notifyHeadLocalizationKey", notifyHeadLocalizationKey)("notifyBodyLocalizationKey", notifyBodyLocalizationKey)(
        "sprite", sprite)("spine", spine)("defaultAnimation", defaultAnimation)("loopByDefault", loopByDefault);
}

const std::string& ChestData::NotifyHeadLocalizationKey() const {
    // Static, because the method returns a reference that must outlive the call.
    static const std::string common = "CHEST_NOTIFICATION_DEFAULT_HEAD";
    return notifyHeadLocalizationKey.empty() ? common : notifyHeadLocalizationKey;
}

const std::string& ChestData::NotifyBodyLocalizationKey() const {
    static const std::string common = "CHEST_NOTIFICATION_DEFAULT_BODY";
    return notifyBodyLocalizationKey.empty() ? common : notifyBodyLocalizationKey;
}

void ChestsData::Describe(engine::Archive& archive) { archive("chests", chests); }

const ChestData& ChestsData::GetChestDataByType(ArenaChestCycle type) const {
    // If two entries have the same type, the first one wins.
    for (const ChestData& chest : chests)
        if (chest.type == type)
            return chest;
    throw engine::Error(name + ": has no entry for chests of the type " + std::to_string(static_cast<int>(type)));
}

const ChestData& ChestsData::GetChestDataById(int id) const {
    // The config must be loaded before this call.
    const RewardChest* chest = P::Get().config->FindChest(id);
    // The fallback to Gold needs an entry for that type too; without one, GetChestDataByType
    // throws.
    return GetChestDataByType(chest ? chest->Type : ChestKind(ArenaChestCycle::Gold));
}

}  // namespace game
