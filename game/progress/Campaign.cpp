#include "game/progress/Campaign.h"

#include <algorithm>
#include <string>
#include <vector>

#include "framework/core/TimeModule.h"
#include "game/arena/ArenaConfig.h"
#include "game/battle/BattleManager.h"
#include "game/battle/BattleSettings.h"
#include "game/battle/SelfPlay.h"
#include "game/common/P.h"
#include "game/data/MainGameData.h"
#include "game/goods/shop/PurchaseInvokers.h"
#include "game/players/PlayerData.h"
#include "game/progress/Saves.h"

namespace game {

static constexpr const char *notCelebrated = "campaign_won", *seen = "campaign_seen";

static std::string KeyOf(int idCastle) { return "pass_cas_" + std::to_string(idCastle); }

const CastleGraphData& Campaign::Map() { return *MainGameData::Get().castleGraph; }

// Who has been on the map can always return, also if new numbers have more leagues.
bool Campaign::IsOpen() {
    return Saves::Get().GetBoolean(BuyCampaignInvoker::boughtKey) || !IsNew() ||
           PlayerData::GetMyPlayerData()->League >= P::Get().arenaConfig->LeagueCount();
}

bool Campaign::IsComplete(int idCastle) { return Saves::Get().GetBoolean(KeyOf(idCastle)); }

void Campaign::SetComplete(int idCastle) { Saves::Get().PutBoolean(KeyOf(idCastle), true); }

static std::string KeyOf(int idCastle, Campaign::Prize prize) {
    constexpr const char* keys[] = {"is_cas_gold_get", "is_cas_cr_get", "is_cas_unit_get", "pass_cas_chest_"};
    return keys[static_cast<int>(prize)] + std::to_string(idCastle);
}

bool Campaign::HasTaken(int idCastle, Prize prize) { return Saves::Get().GetBoolean(KeyOf(idCastle, prize)); }
void Campaign::SetTaken(int idCastle, Prize prize) { Saves::Get().PutBoolean(KeyOf(idCastle, prize), true); }

bool Campaign::IsAvailable(int idCastle) {
    const std::vector<int> before = Map().IdToAvailable(idCastle);
    return before.empty() || std::ranges::any_of(before, IsComplete);
}

static std::vector<CastleGraphData::CastleData> AllCastles() {
    std::vector<CastleGraphData::CastleData> all;
    for (const auto& location : Campaign::Map().LocationDatas)
        all.insert(all.end(), location.castles.begin(), location.castles.end());
    return all;
}

// Older versions of the game didn't note that the map was opened, so a conquered castle shows it, too.
bool Campaign::IsNew() {
    return !Saves::Get().GetBoolean(seen) &&
           std::ranges::none_of(AllCastles(), IsComplete, &CastleGraphData::CastleData::idCastle);
}

void Campaign::SetSeen() { Saves::Get().PutBoolean(seen, true); }

bool Campaign::IsLast(int idCastle) {
    return std::ranges::any_of(AllCastles(), [&](const CastleGraphData::CastleData& castle) {
        return castle.idCastle == idCastle && castle.openCastlesId.empty();
    });
}

bool Campaign::IsOver() {
    return std::ranges::none_of(AllCastles(), [](const CastleGraphData::CastleData& castle) {
        return !IsComplete(castle.idCastle) && IsAvailable(castle.idCastle);
    });
}

void Campaign::Fight(int idCastle) {
    const std::vector<MetaCastle>& castles = P::Get().castlesConfig->MetaCastles;
    const auto castle = std::ranges::find(castles, idCastle, &MetaCastle::Id);
    if (castle == castles.end())
        return;
    BattleManager::Get().StartBattle(BattleSettings::OfCampaign(castle - castles.begin()));
    SelfPlay::Get().Begin(SelfPlay::Leads::Enemies);
}

// A saved time that is farther away than the longest rest is ignored: the clock must have gone back since the victory.
std::int64_t Campaign::RestEnds() {
    const CastlesConfig& config = *P::Get().castlesConfig;
    std::int64_t longest = 0;
    for (const auto* castles : {&config.MetaCastles, &config.Arenas, &config.Tutorials})
        for (const MetaCastle& castle : *castles)
            longest = std::max(longest, castle.MapCountdown);
    const std::int64_t ends = Saves::Get().GetLong("map_countdown");
    return ends > framework::TimeModule::TotalTime() + longest ? 0 : ends;
}

bool Campaign::IsResting() { return RestEnds() > framework::TimeModule::TotalTime(); }

void Campaign::EndFight(int idCastle, bool isWin) {
    IsLastPVE = true;
    if (isWin)
        Saves::Get().PutInt(notCelebrated, idCastle);
}

std::optional<int> Campaign::VictoryToCelebrate() {
    const int won = Saves::Get().GetInt(notCelebrated, -1);
    return IsComplete(won) ? std::optional(won) : std::nullopt;
}

void Campaign::SetCelebrated() { Saves::Get().PutInt(notCelebrated, -1); }

}  // namespace game
