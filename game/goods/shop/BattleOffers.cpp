/*
 * Turns the result of a battle into trigger events for offers: the number of arena battles, the
 * time since the lessons ended and the castle that was won. Each event has its own condition, so
 * one battle may send several events or none.
 */
#include "game/goods/shop/BattleOffers.h"

#include "framework/core/QNGC.h"
#include "framework/core/TimeModule.h"
#include "framework/store/offers/OffersFeature.h"
#include "game/battle/BattleSettings.h"
#include "game/goods/shop/RtsOfferTriggers.h"
#include "game/progress/Lessons.h"
#include "game/progress/Saves.h"

namespace game {

void TellOffers(const BattleDefinition& battle, bool isWon) {
    constexpr const char* arenaBattles = "game_over_showing";
    auto* offers = framework::QNGC::Feature<framework::OffersFeature>();
    // Without the offers feature the arena battle isn't counted either.
    if (!offers)
        return;
    Saves& saves = Saves::Get();
    if (ArenaMode(battle.GameMode)) {
        // Saved before the event is built, so the event includes this battle: if 4 were saved, the
        // triggers see 5.
        saves.PutInt(arenaBattles, saves.GetInt(arenaBattles) + 1);
        offers->RegisterTriggerEvent(BattlesCountTriggerEvent(saves.GetInt(arenaBattles)));
    }
    if (const std::int64_t lessonsOver = saves.GetLong("tutorial_time_complete"); lessonsOver > 0)
        offers->RegisterTriggerEvent(
            TimeAfterTutorialTriggerEvent(framework::TimeModule::Instance().OnlineTime() - lessonsOver));
    if (isWon && !battle.NetGame && Lessons::AreLearned())
        offers->RegisterTriggerEvent(LocationPassedTriggerEvent(battle.CastleConfig.Id));
}

}  // namespace game
