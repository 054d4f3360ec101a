#include "game/battle/BattleRecord.h"

#include <algorithm>
#include <utility>

#include "engine/data/Records.h"
#include "framework/core/AtServices.h"
#include "framework/core/QNGC.h"
#include "framework/core/TimeModule.h"
#include "framework/save/deliveries/Deliveries.h"
#include "framework/save/interfaces/ISaveFeature.h"
#include "game/battle/BattleSettings.h"
#include "game/common/P.h"

namespace game {

namespace {

template <class E>
void DescribeNumber(engine::Archive& archive, const char* key, E& value) {
    int number = static_cast<int>(value);
    archive(key, number);
    value = static_cast<E>(number);
}

}  // namespace

// KeepFormerBattles() also reads records of version 1.1.0, so these keys must stay.
void BattleRecord::Describe(engine::Archive& archive) {
    archive("last_battle_name", name)("last_battle_castle", castle)("last_battle_arena", league);
    DescribeNumber(archive, "last_battle_mode", mode);
    DescribeNumber(archive, "last_battle_result", state);
    DescribeNumber(archive, "last_battle_status", status);
    archive("last_battle_castle_level", castleLevel)("last_battle_ended", ended)("is_seen", isSeen)("is_sure", isSure);
    archive("battle_going", isForCups);
    archive("last_battle_season", season)("last_battle_cut_off", cutOff)("last_battle", shown);
}

std::optional<BattleDefinition> BattleRecord::Definition() const {
    const CastlesConfig& all = *P::Get().castlesConfig;
    const auto& castles = ArenaMode(mode) ? all.Arenas : mode == GameMode::Tutorial ? all.Tutorials : all.MetaCastles;
    const auto found = std::ranges::find(castles, castle, &MetaCastle::Id);
    if (found == castles.end() && mode == GameMode::Map)
        return {};
    BattleDefinition battle;
    battle.GameMode = mode;
    battle.ArenaId = league;
    battle.NetGame = mode == GameMode::QuickPvP || mode == GameMode::CustomPvP;
    battle.RatingGame = isForCups;
    if (found != castles.end())
        battle.CastleConfig = *found;
    return battle;
}

bool BattleRecord::IsByGoals() const {
    return status == GameOverStatus::GoalAchieved || status == GameOverStatus::GoalFailed ||
           status == GameOverStatus::CastleDestroyed;
}

bool BattleRecord::IsFought() const {
    return IsByGoals() || status == GameOverStatus::OpponentLeftOrDisconnected || status == GameOverStatus::Debug;
}

void BattleRecord::Keep() const {
    auto* save = framework::QNGC::Feature<framework::ISaveFeature>();
    if (!save || mode == GameMode::Test)
        return;
    framework::Delivery delivery{.id = name, .kind = kind, .castle = save->CastleName()};
    if (isForCups)
        delivery.services = framework::MarkHere();
    delivery.time = framework::TimeModule::ActualTime();
    delivery.content = engine::WriteRecord(*this);
    save->Deliveries().Note(std::move(delivery));
}

}  // namespace game
