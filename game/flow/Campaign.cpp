#include "game/flow/Campaign.h"

#include <algorithm>
#include <string>

#include "framework/core/TimeModule.h"
#include "game/common/P.h"
#include "game/data/MainGameData.h"
#include "game/flow/BattleManager.h"
#include "game/flow/BattleSettings.h"
#include "game/flow/Saves.h"
#include "game/flow/SelfPlay.h"

namespace game {

static std::string KeyOf(int idCastle) { return "pass_cas_" + std::to_string(idCastle); }

bool Campaign::IsPassed(int idCastle) { return Saves::Get().GetBoolean(KeyOf(idCastle)); }

void Campaign::Pass(int idCastle) { Saves::Get().PutBoolean(KeyOf(idCastle), true); }

bool Campaign::IsAvailable(int idCastle) {
    const std::vector<int> before = MainGameData::Get().castleGraph->LeadingTo(idCastle);
    return before.empty() || std::ranges::any_of(before, IsPassed);
}

void Campaign::Fight(int idCastle) {
    const std::vector<MetaCastle>& castles = P::Get().castlesConfig->MetaCastles;
    const auto castle = std::ranges::find(castles, idCastle, &MetaCastle::Id);
    if (castle == castles.end())
        return;
    BattleManager::Get().StartBattle(BattleSettings::OfCampaign(castle - castles.begin()));
    SelfPlay::Get().Begin(SelfPlay::Leads::Enemies);  // those who do not think
}

std::int64_t Campaign::OpensAt() { return Saves::Get().GetLong("map_countdown"); }

bool Campaign::IsResting() { return OpensAt() > framework::TimeModule::TotalTime(); }

void Campaign::EndFight(int idCastle, bool isWin) {
    IsLastPVE = true;
    if (isWin)
        won = idCastle;
}

}  // namespace game
