/*
 * Buys one squad per visit and assigns it to the attackers or the defenders.
 */
#include "game/ai/bots/army/PvpSpawnUnitState.h"

#include <algorithm>
#include <utility>
#include <vector>

#include "engine/base/Random.h"
#include "game/data/MainGameData.h"
#include "game/players/PlayerControllerAI.h"
#include "game/players/PlayerData.h"
#include "game/units/fight/FightUnit.h"

namespace game {

engine::Task<> PvpSpawnUnitState::Act() {
    const ModelSpawnMapObject* card = Player().DrawCard(Player().PlayerData().Deck.Units);
    if (!card)
        co_return;
    co_await SaveUp(Player().Shop.PriceOf(*card));
    // SaveUp can also end without enough gold, for example under attack, so the price is checked
    // again.
    if (Player().GetMoneyPlayer() < Player().Shop.PriceOf(*card))
        card = DrawCardForItsGold();
    if (!card || !CanSpare(Player().Shop.PriceOf(*card)))
        co_return;
    if (priorityAttacked <= 0 && priorityDefence <= 0) {
        priorityAttacked = static_cast<int>(Param(FsmParamNames::S_Param));
        priorityDefence = static_cast<int>(Param(FsmParamNames::P_Param));
    }
    if (auto* unit = dynamic_cast<FightUnit*>(co_await Player().SpawnObjectWithCoolDown(*card)))
        Sort(*unit);
}

// A cheaper squad is better than none.
const ModelSpawnMapObject* PvpSpawnUnitState::DrawCardForItsGold() const {
    // Works on a copy, so the player's deck keeps its expensive cards. Cards without a known model
    // stay in the draw.
    std::vector<Deck::Unit> deck = Player().PlayerData().Deck.Units;
    std::erase_if(deck, [this](const Deck::Unit& card) {
        const auto* model = MainGameData::Get().FindUnitOrBuildingModelById(card.Id);
        return model && Player().GetMoneyPlayer() < Player().Shop.PriceOf(*model);
    });
    return Player().DrawCard(std::move(deck));
}

// SP splits the squad limit: 0.5 of 10 gives 5 attackers and 5 defenders. While both have room,
// the larger priority wins and a tie goes to defence. S = 2 and P = 1 give attacker, defender,
// attacker, and then both are 0 and start again. When defence is full, chance decides.
void PvpSpawnUnitState::Sort(FightUnit& unit) {
    const int most = Root().SquadLimit();
    const int attackers =
        static_cast<int>(std::clamp(Param(FsmParamNames::SP_Param), 0.0f, 1.0f) * static_cast<float>(most));
    bool isAttacker = priorityDefence < priorityAttacked && Player().AttackedUnits.Count() < attackers;
    if (!isAttacker && Player().DefenceUnits.Count() >= most - attackers)
        isAttacker = engine::Random::Get().Unit() > 0.5f;
    (isAttacker ? Player().AttackedUnits : Player().DefenceUnits).Add(unit);
    --(isAttacker ? priorityAttacked : priorityDefence);
}

}  // namespace game
