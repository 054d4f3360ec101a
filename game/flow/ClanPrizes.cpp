#include "game/flow/ClanPrizes.h"

#include <nlohmann/json.hpp>
#include <string>

#include "engine/base/Text.h"
#include "engine/data/Records.h"
#include "framework/backend/ContentFiles.h"
#include "framework/clans/data/ClanParams.h"
#include "game/data/ArenaChestCycle.h"
#include "game/flow/shop/OfferRewards.h"

namespace game::ClanPrizes {

// "crystals:20", or the kind of a chest.
static Reward RewardOf(const std::string& prize) {
    static const std::string crystals = "crystals:";
    if (prize.starts_with(crystals))
        return {Reward::Crystals, 0,
                engine::ToNumber<std::int64_t>(std::string_view(prize).substr(crystals.size())).value_or(0)};
    ChestKind chest;
    const engine::Json kind = prize;
    engine::ReadRecord(engine::JsonView(kind), chest, "clans.json: additional_info");
    return {Reward::Chest, static_cast<int>(static_cast<ArenaChestCycle>(chest)), 1};
}

static void Give(const std::string& whose, int place) {
    const auto params = framework::ContentFiles::Get().ReadParams<framework::ClanParams>("clans.json");
    const auto& prizes = params.events.battle.additionalInfo;
    if (const auto prize = prizes.find(whose + std::to_string(place)); prize != prizes.end())
        OfferRewards::Get().Give({RewardOf(prize->second)});
}

void GiveToMember(int placeOfClan) { Give("clan_", placeOfClan); }
void GiveToHero(int place) { Give("hero_", place); }

}  // namespace game::ClanPrizes
