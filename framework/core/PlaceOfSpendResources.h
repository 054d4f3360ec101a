#pragma once

namespace framework {

// What the player pays hard currency for.
enum class PlaceOfSpendResources {
    Default,
    UpdatePlayer,
    CreateClan,
    UpdateClan,
    BuyGlobalMessages,
    BuySticker,
    BuyPlayerBadge,
    PerksReset,
    PVPArenaEnergy,
    LuckyWheel,
    BattlePass,
    Quests
};

}  // namespace framework
