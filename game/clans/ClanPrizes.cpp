/*
 * Turns the prize texts of the clan battle settings into rewards and gives them. Give joins a
 * prefix and a place into a key, such as "hero_" and 2 into "hero_2", and does nothing if the text
 * found there is empty.
 */
#include "game/clans/ClanPrizes.h"

#include <nlohmann/json.hpp>

#include "engine/base/Text.h"
#include "engine/data/Records.h"
#include "framework/clans/ClanCore.h"
#include "game/data/chests/ArenaChestCycle.h"
#include "game/goods/OfferRewards.h"

namespace game::ClanPrizes {

Reward RewardOf(const std::string& prize) {
    static const std::string crystals = "crystals:";
    // For "crystals:20" the nine characters of the prefix are cut off and 20 is the amount. If the
    // rest isn't a number, the reward has 0 crystals.
    if (prize.starts_with(crystals))
        return {Reward::Crystals, 0,
                engine::ToNumber<std::int64_t>(std::string_view(prize).substr(crystals.size())).value_or(0)};
    ChestKind chest;
    const engine::Json kind = prize;
    engine::ReadRecord(engine::JsonView(kind), chest, "clans.json: additional_info");
    return {Reward::Chest, static_cast<int>(static_cast<ArenaChestCycle>(chest)), 1};
}

static void Give(const std::string& whose, int place) {
    const framework::BattleDefaults& battle = framework::ClanCore::Get().Params.events.battle;
    const std::string prize = battle.GetAdditionalString(whose + std::to_string(place));
    if (!prize.empty())
        OfferRewards::Get().Give({RewardOf(prize)});
}

void GiveToMember(int placeOfClan) { Give("clan_", placeOfClan); }
void GiveToHero(int place) { Give("hero_", place); }

}  // namespace game::ClanPrizes
